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
