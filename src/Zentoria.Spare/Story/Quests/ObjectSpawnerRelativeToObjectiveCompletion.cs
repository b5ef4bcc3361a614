namespace Zentoria.Story.Quests;

public sealed class ObjectSpawnerRelativeToObjectiveCompletion : ObjectiveSpawner
{
    [Authored] SceneObject _objectToSpawn = null!;

    protected override void Show(bool show) => _objectToSpawn.Active = show;
}
