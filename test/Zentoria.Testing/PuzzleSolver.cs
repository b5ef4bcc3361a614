using Zentoria.Toolkit.Containers;
using Zentoria.World.Puzzles;
using Zentoria.World.Puzzles.Clocks;

namespace Zentoria.Testing;

/// <summary>Opens locks and sets clocks, button by button.</summary>
static class PuzzleSolver
{
    static PuzzleData Puzzle => Asset<PuzzleReactiveVariable>("puzzles/current").Value!;

    public static void Open(TestGame game, Hands hands)
    {
        var answer = Enumerable.Range(0, 99999).Select(Codes((CombinationLockPuzzleData)Puzzle)).First(Puzzle.IsCorrect);
        foreach (var (i, sign) in answer.Index())
            Patience.While(() => game.Get<CombinationLockBlockDataContainer>($"Wheel{i + 1}").GetAnswer() != sign.ToString(),
                () => hands.Use($"Wheel{i + 1}/Up"));
        hands.Use("Body/Check");
    }

    /// <summary>One that is to be read is left to <paramref name="write"/>.</summary>
    public static void SetClock(TestGame game, Hands hands, Action<string> write)
    {
        var clock = (ClockPuzzleData)Puzzle;
        if (clock.ShouldWriteTimeText)
        {
            write(clock.DefaultTimeText);
            return;
        }
        var time = clock.GetAnswerTime();
        Turn("Hours", time.Hours);
        Turn("Minutes", time.Minutes);
        hands.Use("Body/Check");

        void Turn(string name, int value)
        {
            foreach (var (place, digit) in new[] { ("10", value / 10), ("1", value % 10) })
                Patience.While(() => game.Get<ReactiveIntDataContainer>(name + place).Value != digit, () => hands.Use($"{name}Up{place}"));
        }
    }

    static Func<int, string> Codes(CombinationLockPuzzleData it) => number =>
    {
        var code = "";
        for (var i = 0; i < it.NBlocks; i++, number /= it.GetChoices().Length) code += it.GetChoices()[number % it.GetChoices().Length];
        return code;
    };
}
