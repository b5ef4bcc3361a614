using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Puzzles;

/// <summary>Compares the answer that is given beside it with the open puzzle.</summary>
public sealed class PuzzleValidator : Component
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;

    public void Validate() => ValidateAnswer(Get<IAnswer>()!.GetAnswer());

    public void ValidateAnswer(string answer)
    {
        if (_currentPuzzle.Value is { } puzzle) PuzzleEvents.Instance.NotifyPuzzleAnswer(puzzle, puzzle.IsCorrect(answer));
    }
}

public sealed class PuzzleValidateAnswerButton : BasicButton
{
    protected override void ClickAction() => GetInParents<PuzzleValidator>()!.Validate();
}

/// <summary>There while the open puzzle has a clue in words.</summary>
public sealed class PuzzleTextView : BasicText
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;

    protected override void OnStart() => _currentPuzzle.Property.Subscribe(puzzle =>
    {
        var clue = puzzle as IPuzzleText;
        Object.Active = clue is { HasText: true };
        if (Object.Active) SetText(clue!.PuzzleText!.ToString());
    }).AddTo(this);
}

/// <summary>There while the open puzzle has a picture as a clue.</summary>
public sealed class PuzzleImageView : BasicImage
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;

    protected override void OnStart() => _currentPuzzle.Property.Subscribe(puzzle =>
    {
        var clue = puzzle as IPuzzleImage;
        Object.Active = clue is { HasImage: true };
        if (Object.Active) SetSprite(clue!.PuzzleImage);
    }).AddTo(this);
}

/// <summary>Says that an answer was wrong, for those who have not seen the screen shake.</summary>
public sealed class PuzzleMistakeText : BasicText
{
    const double secondsToRead = 3;

    [Authored] GameText _mistake = new();

    readonly SerialDisposable forgetting = new();

    protected override void OnStart() => forgetting.AddTo(this);

    protected override void OnEnabled()
    {
        SetText("");
        PuzzleEvents.Instance.PuzzleAnswerEvent.Subscribe(x => Show(isWrong: !x.Success)).AddToEnabled(this);
    }

    void Show(bool isWrong)
    {
        SetText(isWrong ? _mistake.ToString() : "");
        forgetting.Disposable = Later.Seconds(secondsToRead, () => SetText(""));
    }
}

/// <summary>A right answer closes the screen, a wrong one shakes it. While it fades there is nothing left to answer.</summary>
public sealed class PuzzleScreenFeedbackHandler : Component
{
    [Authored] GameSound _successSound = null!;
    [Authored] GameSound _wrongSound = null!;

    protected override void OnEnabled() => PuzzleEvents.Instance.PuzzleAnswerEvent.Subscribe(x => Answer(x.Success)).AddToEnabled(this);

    void Answer(bool isRight)
    {
        var screen = GetInParents<UIScreenDisplayer>()!.Screen;
        if (!screen.IsInStack.Value) return;
        LastingSoundPlayer.Instance?.PlaySound(isRight ? _successSound : _wrongSound);
        if (isRight) screen.Close();
        else GetInParents<ShakingAnimator>()!.Animate();
    }
}
