/*
 * Fires at the start, without delay, if the objective is still open in the saved data; later
 * changes are not watched.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class TriggerOnStartIfObjectiveNotCompleted : BaseTrigger
{
    [Authored] Quest _quest = null!;
    [Authored] QuestObjective _objective = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override void OnStart()
    {
        if (!_questSavedData.IsObjectiveCompleted(_objective, _quest)) Trigger();
    }
}
