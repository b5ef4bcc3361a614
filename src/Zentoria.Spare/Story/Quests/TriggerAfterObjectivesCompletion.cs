/*
 * Fires once a whole list of objectives is completed, either at the start or after a later
 * completion event.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

/// <summary>Fires once all of them are completed, in whatever order.</summary>
public sealed class TriggerAfterObjectivesCompletion : BaseTrigger
{
    [Authored] double _triggerDelaySec = 0;
    [Authored] QuestAndObjective[] _objectives = [];
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] bool _dontListenObjectiveCompletion = false;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    /// <summary>
    /// Read afresh from the save data each time; an empty list counts as completed.
    /// </summary>
    bool AreCompleted => _objectives.All(x => _questSavedData.IsObjectiveCompleted(x.Objective, x.Quest));

    protected override void OnStart()
    {
        if (AreCompleted)
        {
            if (_triggerOnStartIfCompleted) Trigger();
        }
        else if (!_dontListenObjectiveCompletion)
        {
            // The list is checked after the delay, so it is judged as it stands then, and Take(1)
            // keeps later events from firing again.
            _questSavedData.OnObjectiveCompleted.DelayInSec(_triggerDelaySec).Where(_ => AreCompleted).Take(1).Subscribe(_ => Trigger()).AddTo(this);
        }
    }
}
