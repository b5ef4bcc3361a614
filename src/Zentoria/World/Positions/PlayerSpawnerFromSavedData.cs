using Zentoria.Interface.SceneLoading;
using Zentoria.World.Directions;

namespace Zentoria.World.Positions;

/// <summary>
/// Puts the player back where the save slot left off, looking the same way; one who was on the way here arrives as then,
/// everybody else at the safe spawn point.
/// </summary>
public class PlayerSpawnerFromSavedData : Component
{
    [Authored] GameSceneList _sceneList = null!;
    [Authored] PlayerPositionSavedDataHolder _playerSavedData = null!;
    [Authored] SceneTagSaveData? _sceneSavedData = null;
    [Authored] SpawnPointVariable _spawnPointVariable = null!;
    [Authored] string _tag = "Player";

    protected override void OnStart()
    {
        if (!_playerSavedData.IsInitialized()) return;
        if (!_playerSavedData.IsUnknow() && _playerSavedData.SceneTag == _sceneList.GetTag(Object.Scene!.Path))
        {
            _playerSavedData.IsAway = false;
            Transform.Position = new Vector3(GetSpawnPosition(), 0);
            Get<DirectionDataContainer>()?.SetDirection(_playerSavedData.Facing);
            Get<PlayerPositionSaver>()?.SavePosition(true);
        }
        else if (_spawnPointVariable.IsNotDefined())
        {
            var places = App.Current.Scenes.FindComponents<SpawnPointHandler>().FindAll(x => x is ITag tagged && tagged.Tag == _tag);
            (places.Find(x => x.SpawnPointValue == _sceneSavedData?.SpawnPoint) ?? places.Find(static x => x.IsSafe))?.Teleport();
        }
    }

    protected virtual Vector2 GetSpawnPosition() => _playerSavedData.PlayerWordPosition;
}
