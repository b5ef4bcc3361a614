using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Puzzles;

/// <summary>Fires when the puzzle of the object here or above is solved.</summary>
public sealed class TriggerOnPuzzleSuccess : BaseTrigger
{
    protected override void OnStart()
    {
        var puzzle = GetInParents<IPuzzle>()!.Puzzle;
        PuzzleEvents.Instance.PuzzleAnswerEvent.Where(x => x.Success && x.Puzzle == puzzle).Subscribe(_ => Trigger()).AddTo(this);
    }
}
