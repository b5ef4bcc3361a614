/*
 * Fires when one objective of one quest is completed: at the start if it already was and that is
 * allowed, otherwise on the matching event.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class TriggerAfterObjectiveCompletion : BaseTrigger
{
    [Authored] double _triggerDelaySec = 0;
    [Authored] Quest _quest = null!;
    [Authored] QuestObjective _objective = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] bool _dontListenObjectiveCompletion = false;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override void OnStart()
    {
        if (_questSavedData.IsObjectiveCompleted(_objective, _quest))
        {
            if (_triggerOnStartIfCompleted) Trigger();
        }
        else if (!_dontListenObjectiveCompletion)
        {
            // Take(1) stands before the delay, so the first match ends the listening and only the
            // firing waits.
            _questSavedData.OnObjectiveCompleted.Where(x => x.Quest == _quest && x.Objective == _objective).Take(1)
                .DelayInSec(_triggerDelaySec).Subscribe(_ => Trigger()).AddTo(this);
        }
    }
}
