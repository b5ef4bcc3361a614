using Zentoria.Interface.SceneLoading;

namespace Zentoria.Story.Quests;

/// <summary>Where the player belongs once a quest, or one objective of it, is completed.</summary>
public sealed class QuestAndScene : ISpawnPoint
{
    [Authored] Quest? _quest = null;
    [Authored] SceneReferenceHolder _scene = null!;
    [Authored] Optional<QuestObjective> _objective = default;
    [Authored] SpawnPoint _spawn = null!;

    public Quest? Quest => _quest;
    public QuestObjective? Objective => _objective.Or(null!);
    public SceneReferenceHolder Scene => _scene;
    public int SpawnPointValue => _spawn.SpawnPointValue;

    public bool IsCompleted(QuestSaveDataHolder save)
    {
        if (_quest is null) return false;
        return Objective is { } objective ? save.IsObjectiveCompleted(objective, _quest) : save.IsQuestCompleted(_quest);
    }
}

public sealed class QuestAndSceneData : StaticDataHolder<QuestAndScene[]>
{
    [Authored] QuestAndScene _default = null!;

    public QuestAndScene GetDefault() => _default;

    public QuestAndScene GetFirstCompleted(QuestSaveDataHolder save) => Array.Find(Value, x => x.IsCompleted(save)) ?? _default;
}
