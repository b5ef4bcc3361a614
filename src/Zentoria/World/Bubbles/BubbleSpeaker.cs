using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Bubbles;

public interface IBubbleSpeaker
{
    void Speak(BubbleDialogue dialogue);
}

/// <summary>Lets somebody or something say short lines above its head, one at a time.</summary>
public sealed class BubbleSpeaker : TriggerableAction, IBubbleSpeaker
{
    const float spawnX = -0.5f;
    const float spawnY = 0.4f;
    const float headroom = .65f;
    const float bubbleWidth = 5;
    const float neighbourhood = 4;
    // Longer than a word in passing: the player has come for it, and wants to read it.
    const float secondsToAnswer = 5;

    [Authored] Template _template = null!;
    [Authored] Vector2 _deltaPosition = default;
    [Authored] float _triggerDelaySec = 0;
    [Authored] List<BubbleDialogue> _defaultDialogues = [];

    readonly SerialDisposable speaking = new();
    SpeechBubbleDisplayer? speechBubble;
    string? said;

    /// <summary>What it says when nobody tells it what.</summary>
    public List<BubbleDialogue> DefaultDialogues => _defaultDialogues;

    public bool IsSpeaking => speechBubble is { IsOpen: true };

    protected override void OnCreated() => speaking.AddTo(this);

    public void SpeakAbove(float height) => _deltaPosition.Y = height + headroom;

    /// <summary>Speaks at once; the answer tells when the bubble is gone, and closes it when it is given up.</summary>
    public Observable<Unit> SpeakObservable(BubbleDialogue dialogue) => SpeakObservable(dialogue, dialogue.DurationSec);

    public Observable<Unit> SpeakObservable() => SpeakObservable(PickDialogue());

    public void Speak(BubbleDialogue dialogue) => Speak(dialogue, dialogue.DurationSec);

    public void Speak() => Speak(PickDialogue());

    /// <summary>To the player, who turned to them and wants to hear nobody else.</summary>
    public void Answer(BubbleDialogue dialogue)
    {
        foreach (var other in FindSpeakingNearby()) other.Cancel();
        Speak(dialogue, secondsToAnswer);
    }

    public void Answer() => Answer(PickDialogue());

    /// <summary>In a scene only those speak who have a part in it.</summary>
    public override void Trigger(SceneObject? source)
    {
        if (!HasNoEffect() && !ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning) Later.Seconds(_triggerDelaySec, SpeakInTurn).AddTo(this);
    }

    public override bool HasNoEffect() => !_defaultDialogues.Exists(static x => x.IsInTime);

    public override void Cancel() => speaking.Disposable = null;

    void Speak(BubbleDialogue dialogue, float seconds)
    {
        speaking.Disposable = null;
        speaking.Disposable = SpeakObservable(dialogue, seconds).Take(1).Subscribe();
    }

    Observable<Unit> SpeakObservable(BubbleDialogue dialogue, float seconds)
    {
        if (speechBubble == null) speechBubble = MakeBubble();
        said = (dialogue as IHasText)?.GetText();
        return speechBubble.Show(dialogue, seconds);
    }

    /// <summary>Whoever stands beside somebody who speaks keeps quiet: bubbles would cover each other.</summary>
    void SpeakInTurn()
    {
        if (FindSpeakingNearby().Count == 0) Speak();
    }

    List<BubbleSpeaker> FindSpeakingNearby() =>
        FindSpeaking().FindAll(x => Vector3.Abs(x.Transform.Position - Transform.Position) is { X: < bubbleWidth, Y: < neighbourhood });

    List<BubbleSpeaker> FindSpeaking() => App.Current.Scenes.FindComponents<BubbleSpeaker>().FindAll(x => x != this && x.IsSpeaking);

    /// <summary>Passers-by know the same lines, and do not say them at the same time.</summary>
    BubbleDialogue PickDialogue()
    {
        var known = _defaultDialogues.FindAll(static x => x.IsInTime);
        var heard = FindSpeaking().ConvertAll(static x => x.said);
        return known.FindAll(x => !heard.Contains((x as IHasText)?.GetText())).PickOneRandomElement() ?? known.PickOneRandomElement()!;
    }

    SpeechBubbleDisplayer MakeBubble()
    {
        var bubble = SceneObject.Instantiate(_template, Object);
        bubble.Transform.LocalPosition = new Vector3(_deltaPosition.X + spawnX, _deltaPosition.Y + spawnY, 0);
        return bubble.Get<SpeechBubbleDisplayer>()!;
    }
}
