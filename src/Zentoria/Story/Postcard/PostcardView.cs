using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Postcard;

/// <summary>
/// The postcard in the hand, the writing upwards. Small scenes open it like the player does, then light up a line, lift the
/// stamp or put the corner back.
/// </summary>
public sealed class PostcardView : Singleton<PostcardView>
{
    const float halfTurn = .16f;
    const float secondsToFit = 1.4f;
    const float secondsToRaise = .4f;
    const float aboveBox = 380, aboveAnswers = 930;

    static readonly Vector2 beforeItFits = new(-32, -40);

    [Authored] SceneObject _writing = null!;
    [Authored] SceneObject _photograph = null!;
    [Authored] GameText _photographThought = new();
    [Authored] PostcardLine[] _lines = [];
    [Authored] SceneObject _stamp = null!;
    [Authored] SceneObject _underStamp = null!;
    [Authored] SceneObject _corner = null!;
    [Authored] SceneObject _cornerOfPhotograph = null!;
    [Authored] string[] _stampLiftedWhen = ["start"];
    [Authored] string[] _wholeWhen = ["start"];
    [Authored] Text _note = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] CanvasGroup _controls = null!;
    [Authored] AudioSource _voice = null!;
    [Authored] GameSound _turnSound = null!;
    [Authored] AssetReferenceAudio _music = null!;

    Vector2 home;

    public bool IsPhotographUp => _photograph.Active;

    /// <summary>Nothing can be pressed in a scene, or while somebody speaks over the card.</summary>
    static bool IsOnlyLookedAt =>
        ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning || DialogueManager.Instance is { IsDialogueRunning: true };

    /// <summary>The first one that the player cannot read yet.</summary>
    public PostcardLine? NextLine => Array.Find(_lines, static x => !x.IsRead);

    /// <summary>Opens the card, if it is not open yet.</summary>
    public static PostcardView Open()
    {
        ContentLibrary.Current.Get<UIScreen>("screens/postcard").Open();
        return Instance!;
    }

    public static void Close() => ContentLibrary.Current.Get<UIScreen>("screens/postcard").Close();

    public PostcardLine Line(int number) => _lines[number];

    /// <summary>Lifts the card so high that the line to read stands above the box of a talk, or above what one answers with.</summary>
    public void MakeRoom(bool isAnswering)
    {
        var rect = Object.Rect();
        var line = (NextLine ?? _lines[^1]).Object.Rect();
        var foot = rect.Parent!.Height / 2 + home.Y + rect.ToLocal(line.ToWorld(line.Rect.Min)).Y;
        var height = home.Y + MathF.Max(0, (isAnswering ? aboveAnswers : aboveBox) - foot);
        TweenRunner.Current.To(rect, static x => x.AnchoredPosition.Y, static (x, y) => x.AnchoredPosition = x.AnchoredPosition with { Y = y },
            height, secondsToRaise);
    }

    public void Turn()
    {
        var tweens = TweenRunner.Current;
        tweens.KillAll(this, complete: true);
        LastingSoundPlayer.Instance?.PlaySound(_turnSound);
        tweens.Sequence().WithTarget(this).Append(Narrow(0)).AppendCallback(() => Show(photograph: !IsPhotographUp)).Append(Narrow(1));

        Tween Narrow(float width) =>
            tweens.To(Transform, static x => x.LocalScale.X, static (x, width) => x.LocalScale = x.LocalScale with { X = width }, width, halfTurn);
    }

    /// <summary>What one thinks about a part of it, below the card.</summary>
    public void Say(GameText? thought) => _note.Value = thought ?? "";

    public void Speak(IGameText line) => line.PlayAudio(_voice);

    public void LiftStamp()
    {
        _underStamp.Active = true;
        _stamp.Get<BasicReversedAnimator>()!.ReverseAnimate(() => _stamp.Active = false);
    }

    /// <summary>Brings the missing corner from a little way off to its place.</summary>
    public void AddCorner()
    {
        ShowCorner(true);
        var corner = _corner.Rect();
        var place = corner.AnchoredPosition;
        corner.AnchoredPosition = place + beforeItFits;
        TweenRunner.Current.To(corner, static x => x.AnchoredPosition, static (x, at) => x.AnchoredPosition = at, place, secondsToFit)
            .WithEase(Ease.InOutSine).Play();
    }

    protected override bool Register()
    {
        if (!base.Register()) return false;
        home = Object.Rect().AnchoredPosition;
        return true;
    }

    protected override void OnEnabled()
    {
        // On top of what plays, even if that is the same: it then goes on after the card.
        GameMusicPlayer.Instance?.PlayMusic(_music, forceAddToStack: true);
        Show(photograph: false);
        _underStamp.Active = StoryConditions.Instance.IsTrue(_stampLiftedWhen);
        _stamp.Active = !_underStamp.Active;
        ShowCorner(StoryConditions.Instance.IsTrue(_wholeWhen));
        // Whoever speaks over the card stands at its left.
        Object.Rect().AnchoredPosition = home with { X = IsOnlyLookedAt ? home.X : 0 };
    }

    protected override void OnDisabled() => GameMusicPlayer.Instance?.Stop(_music);

    void ShowCorner(bool isWhole) => _corner.Active = _cornerOfPhotograph.Active = isWhole;

    protected override void OnFrame() => _controls.Interactable = !IsOnlyLookedAt;

    void Show(bool photograph)
    {
        _writing.Active = !photograph;
        _photograph.Active = photograph;
        Say(photograph ? _photographThought : IsOnlyLookedAt ? null : ThoughtHere());
    }

    /// <summary>What the present place makes one think of it.</summary>
    GameText? ThoughtHere()
    {
        if (_talks.PlaceOfScene(Object.Scene!.Path) is not { } place || place.Block("look", "postcard") is not { } card) return null;
        return card.LineNow is { } line ? place.Text(place.Block("talk", line.Talk)!.Texts[0]) : null;
    }
}

/// <summary>A part of the card about which there is something to think.</summary>
public sealed class PostcardThoughtButton : BasicButton
{
    [Authored] GameText _thought = new();

    protected override void ClickAction() => GetInParents<PostcardView>()!.Say(_thought);
}

public sealed class TurnPostcardButton : BasicButton
{
    protected override void ClickAction() => PostcardView.Instance!.Turn();
}
