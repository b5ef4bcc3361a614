namespace Zentoria.Story.Quests;

public sealed class ObjectsSpawnerRelativeToObjectiveCompletion : ObjectiveSpawner
{
    [Authored] SceneObject[] _objectsToSpawn = [];

    protected override void Show(bool show)
    {
        Log.Info($"Show {show}: {Object.Name}");
        foreach (var one in _objectsToSpawn) one.Active = show;
    }
}
