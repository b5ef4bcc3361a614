using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class ObjectiveCompleter : TriggerableAction
{
    [Authored] QuestObjective _objective = null!;
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSave = null!;

    public override void Trigger(SceneObject? source) => _questSave.CompleteObjective(_quest, _objective, autoSwitchToQuest: true);

    public override bool HasNoEffect() => _questSave.IsObjectiveCompleted(_objective, _quest);
}
