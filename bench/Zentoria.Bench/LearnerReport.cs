using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Testing;

namespace Zentoria.Bench;

/// <summary>What an ordinary learner keeps: half an hour a day, some days skipped, five days away.</summary>
static class LearnerReport
{
    const int days = 60;

    static readonly int[] skipped = [6, 13, 20, 27, 33, 34, 35, 36, 37, 45, 52];

    public static void Write(int seed)
    {
        using var app = new App();
        app.AddTestServices();
        app.Services.Add<IScreen>(new BenchScreen(1280, 720));
        ZentoriaGame.Start(app, "empty");
        var learner = new Learner(app, seed: seed);
        Console.WriteLine("day  asked  new  words  waiting  mastered  reviewing  played");
        var (asked, reviewing) = (0, TimeSpan.Zero);
        foreach (var number in Enumerable.Range(0, days).Except(skipped))
        {
            var day = learner.Play(number);
            (asked, reviewing) = (asked + day.Asked, reviewing + day.Reviewing);
            Console.WriteLine($"{day.Number + 1,3} {day.Asked,6} {day.NewWords,4} {day.Words,6} {day.Waiting,8} {day.Mastered,9}  {day.Reviewing:mm\\:ss}      {day.Played:mm\\:ss}");
        }
        Console.WriteLine($"half a day holds {Learner.Day / 2 / reviewing * asked:0} reviews");
    }
}
