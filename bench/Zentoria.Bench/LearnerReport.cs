using Zentoria.Testing;

namespace Zentoria.Bench;

/// <summary>What an ordinary learner keeps: half an hour a day, some days skipped, five days away.</summary>
static class LearnerReport
{
    const int days = 60;

    static readonly int[] skipped = [6, 13, 20, 27, 33, 34, 35, 36, 37, 45, 52];

    public static void Write(int seed)
    {
        using var game = new TestGame { IsDrawn = false };
        var learner = new Learner(game, seed: seed);
        Console.WriteLine("day  asked  new  words  waiting  mastered  reviewing  played");
        foreach (var number in Enumerable.Range(0, days).Except(skipped))
        {
            var day = learner.Play(number);
            Console.WriteLine($"{day.Number + 1,3} {day.Asked,6} {day.NewWords,4} {day.Words,6} {day.Waiting,8} {day.Mastered,9}  {day.Reviewing:mm\\:ss}      {day.Played:mm\\:ss}");
        }
    }
}
