/*
 * Fires when its quest is completed: without delay at the start if it already was and that is
 * allowed, otherwise after the delay that follows the event.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class TriggerAfterQuestCompletion : BaseTrigger
{
    [Authored] double _triggerDelaySec = 0;
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _savedData = null!;
    /// <summary>
    /// Without it, a quest completed before the start leaves this trigger silent, as nothing is
    /// subscribed either.
    /// </summary>
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] bool _dontListenCompletion = false;

    protected override void OnStart()
    {
        if (_savedData.IsQuestCompleted(_quest))
        {
            if (_triggerOnStartIfCompleted) Trigger();
        }
        else if (!_dontListenCompletion)
        {
            _savedData.OnQuestCompleted.Where(x => x == _quest).Take(1).DelayInSec(_triggerDelaySec).Subscribe(_ => Trigger()).AddTo(this);
        }
    }
}
