namespace Zentoria.Story.Quests;

public sealed class ObjectAndObjective
{
    [Authored] public Quest? Quest = null;
    [Authored] public QuestObjective Objective = null!;
    [Authored] public SceneObject Object = null!;
    /// <summary>The object waits until the scene is entered again.</summary>
    [Authored] public bool DontTriggerFromListening = false;
}
