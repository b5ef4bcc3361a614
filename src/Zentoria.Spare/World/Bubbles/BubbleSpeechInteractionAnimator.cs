using Zentoria.World.Interaction;

namespace Zentoria.World.Bubbles;

/// <summary>A line before the interaction itself.</summary>
[Requires(typeof(BubbleSpeaker))]
public sealed class BubbleSpeechInteractionAnimator : Component, IInteractionAnimator
{
    public Observable<Unit> Animate(Interactor interactor) => Get<BubbleSpeaker>()!.SpeakObservable();
}
