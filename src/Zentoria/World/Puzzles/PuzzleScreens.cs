using Zentoria.Interface.Screens;

namespace Zentoria.World.Puzzles;

public static class PuzzleScreens
{
    /// <summary>Shows a puzzle; the answer emits when its screen is closed, solved or not.</summary>
    public static Observable<Unit> Ask(this PuzzleReactiveVariable current, PuzzleData puzzle, UIScreen screen)
    {
        // Its clue may be read in another language than the last time.
        current.SetValue(puzzle, forceNotify: true);
        screen.OpenWithReplace();
        return screen.IsInStack.Changes.Where(static x => !x).Take(1).AsUnitObservable();
    }
}
