using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Pools;

namespace Zentoria.World.Positions;

/// <summary>Puts the player back where the save slot left off; one who was elsewhere starts at the safe spawn point.</summary>
public class PlayerSpawnerFromSavedData : Component
{
    [Authored] GameSceneList _sceneList = null!;
    [Authored] PlayerPositionSavedDataHolder _playerSavedData = null!;
    [Authored] SpawnPointVariable _spawnPointVariable = null!;
    [Authored] string _tag = "Player";

    protected override void OnStart()
    {
        if (!_playerSavedData.IsInitialized()) return;
        if (!_playerSavedData.IsUnknow() && _playerSavedData.SceneTag == _sceneList.GetTag(Object.Scene!.Path))
        {
            Transform.Position = new Vector3(GetSpawnPosition(), 0);
            Get<PlayerPositionSaver>()?.SavePosition(true);
        }
        else if (_spawnPointVariable.IsNotDefined())
            App.Current.Scenes.FindComponents<SpawnPointHandler>().Find(x => x.IsSafe && x is ITag tagged && tagged.Tag == _tag)?.Teleport();
    }

    protected virtual Vector2 GetSpawnPosition() => _playerSavedData.PlayerWordPosition;
}
