namespace Zentoria.World.Skins;

public sealed class ObjectSpawnerRelativeToSkinUnlock : SkinUnlockFollower
{
    [Authored] SceneObject _objectToSpawn = null!;
    /// <summary>Shown until it is found, in place of from then on.</summary>
    [Authored] bool _defaultShowStatus = false;

    protected override void Switch(bool isCompleted) => _objectToSpawn.Active = isCompleted != _defaultShowStatus;
}
