using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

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
