/*
 * Listens for finished sequences and fires, after a delay, for those that carry its tag and pass
 * the skip rules.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

/// <summary>Acts once a scripted scene has been played to its end or skipped.</summary>
public sealed class TriggerAfterActionSequence : BaseTrigger
{
    [Authored] float _delaySec = 0;
    [Authored] string _actionSequenceTag = "";
    [Authored] bool _dontTriggerIfSkiped = false;
    [Authored] bool _triggerOnlyIfSkipped = false;

    protected override void OnStart()
    {
        if (HasNoEffect()) return;
        // There is no Take(1), so each matching finish starts its own delay and fires again.
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(x => IsMeant(x.Sequence, x.Canceled))
            .Subscribe(_ => Later.Seconds(_delaySec, () => Trigger()).AddTo(this)).AddTo(this);
    }

    bool IsMeant(ActionSequenceStarter sequence, bool canceled)
    {
        // Canceled sequences never pass. With no flag set, played and skipped ones both do;
        // _triggerOnlyIfSkipped leaves the skipped ones, _dontTriggerIfSkiped the played ones, and
        // both together leave none.
        var skipped = sequence.LastSequenceWasSkipped;
        Log.Info($"On Action sequence finished: {sequence.Tag}, skipped: {skipped}, canceled: {canceled}");
        return !canceled && sequence.Tag == _actionSequenceTag && (skipped || !_triggerOnlyIfSkipped) && !(skipped && _dontTriggerIfSkiped);
    }
}
