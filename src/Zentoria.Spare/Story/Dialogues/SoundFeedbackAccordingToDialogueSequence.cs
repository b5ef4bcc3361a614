using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Story.Dialogues;

public sealed class SoundFeedbackAccordingToDialogueSequence : Component
{
    [Authored] GameSound _successFeedback = null!;
    [Authored] GameSound _failFeedback = null!;

    AudioSource source = null!;

    protected override void OnCreated()
    {
        source = GetInParents<AudioSource>()!;
        var sequence = GetInParents<TriggerAfterDialogueSequence>()!;
        sequence.OnSequenceIncremented.Subscribe(_ => OnSuccess()).AddTo(this);
        sequence.OnSequenceBroken.Subscribe(_ => OnFail()).AddTo(this);
    }

    public void OnSuccess() => source.PlayGameSound(_successFeedback);

    public void OnFail() => source.PlayGameSound(_failFeedback);
}
