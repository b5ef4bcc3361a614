using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

/// <summary>Acts once all of several scripted scenes are over, and again after every later one.</summary>
public sealed class TriggerAfterAllActionSequences : BaseTrigger
{
    [Authored] float _delaySec = 0;
    [Authored] string[] _actionSequenceTags = [];

    readonly HashSet<string> actionSequenceCompleted = [];

    protected override void OnStart()
    {
        if (HasNoEffect()) return;
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(static x => !x.Canceled).Subscribe(x =>
        {
            actionSequenceCompleted.Add(x.Sequence.Tag);
            if (actionSequenceCompleted.IsSupersetOf(_actionSequenceTags)) Later.Seconds(_delaySec, () => Trigger()).AddTo(this);
        }).AddTo(this);
    }
}
