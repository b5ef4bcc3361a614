using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Bubbles;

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
