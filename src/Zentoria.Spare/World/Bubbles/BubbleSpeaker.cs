using Zentoria.Toolkit.Triggers;
using Zentoria.World.Interaction;

namespace Zentoria.World.Bubbles;

public sealed class BubbleSpeakerContainer : Component, IBubbleSpeaker
{
    [Authored] BubbleSpeaker _bubbleSpeaker = null!;

    public void Speak(BubbleDialogue dialogue) => _bubbleSpeaker.Speak(dialogue);
}

/// <summary>Has the given speaker, or the nearest one above, say one line.</summary>
public sealed class BubbleDialogueStarter : TriggerableAction
{
    [Authored] BubbleDialogue _dialogue = null!;
    [Authored] Optional<BubbleSpeaker?> _bubbleSpeaker = default;
    [Authored] float _delaySec = 0;

    IBubbleSpeaker? speaker;

    protected override void OnCreated() => Resolve();

    public override void Trigger(SceneObject? source)
    {
        Resolve();
        Later.Seconds(_delaySec, () => speaker?.Speak(_dialogue)).AddTo(this);
    }

    void Resolve()
    {
        if (!speaker.Exists()) speaker = _bubbleSpeaker.Or(null) ?? GetInParents<IBubbleSpeaker>();
    }
}

/// <summary>A line before the interaction itself.</summary>
[Requires(typeof(BubbleSpeaker))]
public sealed class BubbleSpeechInteractionAnimator : Component, IInteractionAnimator
{
    public Observable<Unit> Animate(Interactor interactor) => Get<BubbleSpeaker>()!.SpeakObservable();
}
