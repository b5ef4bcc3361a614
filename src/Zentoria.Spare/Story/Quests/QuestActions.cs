using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class QuestStarter : TriggerableAction
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] Quest _quest = null!;

    public Quest GetQuest() => _quest;

    public override void Trigger(SceneObject? source) => _questSaveData.StartQuest(_quest, autoSwitchToQuest: true);
}

public sealed class ObjectiveCompleter : TriggerableAction
{
    [Authored] QuestObjective _objective = null!;
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSave = null!;

    public override void Trigger(SceneObject? source) => _questSave.CompleteObjective(_quest, _objective, autoSwitchToQuest: true);

    public override bool HasNoEffect() => _questSave.IsObjectiveCompleted(_objective, _quest);
}

public sealed class ObjectivesCompleter : TriggerableAction
{
    [Authored] QuestObjective[] _objectives = [];
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSave = null!;

    public override void Trigger(SceneObject? source)
    {
        foreach (var objective in _objectives) _questSave.CompleteObjective(_quest, objective, autoSwitchToQuest: true);
    }

    public override bool HasNoEffect() => _objectives.All(x => _questSave.IsObjectiveCompleted(x, _quest));
}

public sealed class QuestCompleter : TriggerableAction
{
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSave = null!;

    public override void Trigger(SceneObject? source) => _questSave.CompleteQuest(_quest, save: true);

    public override bool HasNoEffect() => _questSave.IsQuestCompleted(_quest);
}
