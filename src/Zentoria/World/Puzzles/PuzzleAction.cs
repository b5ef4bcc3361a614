using Zentoria.Interface.Screens;
using Zentoria.Story.Sequences;
using Zentoria.World.Plays;
using Zentoria.World.Puzzles.Clocks;

namespace Zentoria.World.Puzzles;

/// <summary>A scene goes on once its puzzle is solved. Whoever leaves it ends the scene, which can begin again.</summary>
public sealed class PuzzleAction(PuzzleData puzzle, PlayStage stage) : BaseAction
{
    static PuzzleReactiveVariable Current => ContentLibrary.Current.Get<PuzzleReactiveVariable>("puzzles/current");

    UIScreen Screen => ContentLibrary.Current.Get<UIScreen>(puzzle is IClockPuzzle ? "screens/clock" : "screens/lock");

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        var isSolved = false;
        var answers = PuzzleEvents.Instance.PuzzleAnswerEvent.Where(x => x.Success && x.Puzzle == puzzle).Subscribe(_ => isSolved = true);
        return Current.Ask(puzzle, Screen).Do(onDispose: answers.Dispose).Where(_ =>
        {
            stage.IsGivenUp = !isSolved;
            return isSolved;
        });
    }

    public override void SkipAction() => Screen.Close();
}
