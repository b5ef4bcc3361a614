using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

/// <summary>Silences what is beside it during scripted scenes: those with its tags, or without tags all that concern the player.</summary>
[Requires(typeof(IMutable))]
public sealed class MuterDuringActionSequence : Component
{
    [Authored] string[] _sequenceTags = [];
    [Authored] bool _onlyForPlayerRelatedSequences = true;

    IMutable mutable = null!;

    protected override void OnCreated() => mutable = Get<IMutable>()!;

    protected override void OnStart()
    {
        ActionSequenceEvents.Instance.OnActionSequenceStarted.Where(IsOfConcern).Subscribe(_ => mutable.Mute()).AddTo(this);
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(x => IsOfConcern(x.Sequence)).Subscribe(_ => mutable.Unmute()).AddTo(this);
    }

    bool IsOfConcern(ActionSequenceStarter sequence) =>
        _sequenceTags.Length > 0 ? _sequenceTags.Contains(sequence.Tag) : !_onlyForPlayerRelatedSequences || sequence.IsRelatedToPlayer;
}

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
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(x => IsMeant(x.Sequence, x.Canceled))
            .Subscribe(_ => Later.Seconds(_delaySec, () => Trigger()).AddTo(this)).AddTo(this);
    }

    bool IsMeant(ActionSequenceStarter sequence, bool canceled)
    {
        var skipped = sequence.LastSequenceWasSkipped;
        Log.Info($"On Action sequence finished: {sequence.Tag}, skipped: {skipped}, canceled: {canceled}");
        return !canceled && sequence.Tag == _actionSequenceTag && (skipped || !_triggerOnlyIfSkipped) && !(skipped && _dontTriggerIfSkiped);
    }
}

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
