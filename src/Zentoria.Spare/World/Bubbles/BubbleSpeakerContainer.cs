namespace Zentoria.World.Bubbles;

public sealed class BubbleSpeakerContainer : Component, IBubbleSpeaker
{
    [Authored] BubbleSpeaker _bubbleSpeaker = null!;

    public void Speak(BubbleDialogue dialogue) => _bubbleSpeaker.Speak(dialogue);
}
