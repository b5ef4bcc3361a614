using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Puzzles;

/// <summary>A lock of a few wheels; all of them have the same signs.</summary>
public sealed class CombinationLockPuzzleData : PuzzleData, IPuzzleImage, IPuzzleText
{
    [Authored] string[] _choices = [];
    /// <summary>What each wheel shows at first, counted from 0.</summary>
    [Authored] int[] _initIndexes = [];
    [Authored] string _answer = "";
    [Authored] Optional<GameText> _textClue = default;
    [Authored] Optional<Sprite> _imageClue = default;

    /// <summary>One wheel a character.</summary>
    public int NBlocks => _answer.Length;

    public GameText? PuzzleText => _textClue.TryGet(out var clue) ? clue : null;
    public bool HasText => PuzzleText is not null;
    public Sprite? PuzzleImage => _imageClue.TryGet(out var clue) ? clue : null;
    public bool HasImage => PuzzleImage is not null;

    public string[] GetChoices() => _choices;

    public int GetInitIndex(int blockIndex) => _initIndexes[blockIndex];

    public string GetInitCode() => string.Concat(_initIndexes.Select(x => _choices[x]));

    public override bool IsCorrect(string answer) => answer == _answer;
}

/// <summary>One wheel of the lock.</summary>
public sealed class CombinationLockBlockDataContainer : Component, IAnswer
{
    [Authored] int _index = 0;

    readonly ObservableValue<string> currentAnswer = new("");
    int answerIndex;
    string[] choices = [];

    /// <summary>Its place in the row.</summary>
    public int Index => _index;
    public ReadOnlyValue<string> CurrentAnswer => currentAnswer;

    public void SetValue(string[] choices, int startIndex)
    {
        (this.choices, answerIndex) = (choices, startIndex);
        Refresh();
    }

    /// <summary>From one end on to the other.</summary>
    public void IncrementChoice(bool isUp)
    {
        answerIndex = (answerIndex + (isUp ? 1 : -1) + choices.Length) % choices.Length;
        Refresh();
    }

    public bool IsActivated() => Object.ActiveInHierarchy;

    public string GetAnswer() => currentAnswer.Value;

    void Refresh() => currentAnswer.SetValue(choices[answerIndex]);
}

public sealed class CombinationLockAnswerProvider : Component, IAnswer
{
    [Authored] CombinationLockBlockDataContainer[] _blocks = [];

    public string GetAnswer() => string.Concat(_blocks.Where(static x => x.IsActivated()).Select(static x => x.GetAnswer()));
}

/// <summary>Gives the open lock as many wheels as it needs, as they stand at first.</summary>
public sealed class CombinationLockBlocksInstantier : Component
{
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] CombinationLockBlockDataContainer[] _blocks = [];

    protected override void OnEnabled()
    {
        var puzzle = _currentPuzzle.Value as CombinationLockPuzzleData;
        if (puzzle?.NBlocks > _blocks.Length) Log.Warning($"{puzzle.Name} has more signs than the lock has wheels.");
        for (var i = 0; i < _blocks.Length; i++)
        {
            _blocks[i].Object.Active = i < puzzle?.NBlocks;
            if (i < puzzle?.NBlocks) _blocks[i].SetValue(puzzle.GetChoices(), puzzle.GetInitIndex(i));
        }
    }
}

public sealed class CombinationLockBlockTextView : BasicText
{
    protected override void OnEnabled() => GetInParents<CombinationLockBlockDataContainer>()!.CurrentAnswer.Subscribe(SetText).AddToEnabled(this);
}

public sealed class CombinationLockIncrementChoiceButton : BasicButton, IQuickClickHandler
{
    [Authored] bool _isUp = false;

    CombinationLockBlockDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<CombinationLockBlockDataContainer>()!;

    protected override void ClickAction() => data.IncrementChoice(_isUp);
}
