using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Puzzles;

/// <summary>A lock, a clock: something that knows its right answer.</summary>
public abstract class PuzzleData : DataAsset
{
    public abstract bool IsCorrect(string answer);
}

public interface IPuzzleText
{
    /// <summary>A clue in words.</summary>
    GameText? PuzzleText { get; }

    bool HasText => PuzzleText is not null;
}

public interface IPuzzleImage
{
    Sprite? PuzzleImage { get; }

    bool HasImage => PuzzleImage is not null;
}

/// <summary>The puzzle before the player; the last one after it was left.</summary>
public sealed class PuzzleReactiveVariable : ReactiveVariable<PuzzleData?>;

/// <summary>Tells of every answer the player gives to a puzzle.</summary>
public sealed class PuzzleEvents : AppWide<PuzzleEvents>
{
    readonly Subject<(PuzzleData Puzzle, bool Success)> puzzleAnswerEvent = new();

    public Observable<(PuzzleData Puzzle, bool Success)> PuzzleAnswerEvent => puzzleAnswerEvent;

    public void NotifyPuzzleAnswer(PuzzleData puzzle, bool isSuccess) => puzzleAnswerEvent.OnNext((puzzle, isSuccess));
}
