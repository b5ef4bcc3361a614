using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Testing;

namespace Zentoria.Bench;

/// <summary>What learners of different habits keep after sixty days; the ordinary one day by day.</summary>
static class LearnerReport
{
    const int days = 60;

    public static void Write(int seed)
    {
        var ordinary = Play(LearnerHabits.Ordinary, seed);
        Console.WriteLine("day  asked  new  words  waiting  mastered  reviewing  played");
        foreach (var day in ordinary)
            Console.WriteLine(
                $"{day.Number + 1,3} {day.Asked,6} {day.NewWords,4} {day.Words,6} {day.Waiting,8} {day.Mastered,9}  {day.Reviewing:mm\\:ss}      {day.Played:mm\\:ss}");

        Console.WriteLine();
        Console.WriteLine("who                  words  mastered  kept  waiting (most)  evenings without new words  most due at once  reviewing");
        Write("ordinary", ordinary);
        foreach (var (name, habits) in LearnerHabits.All.Where(static x => x.Value != LearnerHabits.Ordinary)) Write(name, Play(habits, seed));
    }

    static LearnerDay[] Play(LearnerHabits habits, int seed)
    {
        using var app = new App();
        app.AddTestServices();
        app.Services.Add<IScreen>(new BenchScreen(1280, 720));
        ZentoriaGame.Start(app, "empty");
        var learner = new Learner(app, habits, seed);
        return [.. Enumerable.Range(0, days).Where(x => !habits.IsAway(x)).Select(learner.Play)];
    }

    static void Write(string name, LearnerDay[] played)
    {
        var (last, reviewing, time) = (played[^1], played.Sum(static x => x.Reviewing.TotalMinutes), played.Sum(static x => x.Played.TotalMinutes));
        Console.WriteLine($"{name,-20} {last.Words,5} {(double)last.Mastered / last.Words,9:0 %} {last.Kept,5} {last.Waiting,8} {$"({played.Max(static x => x.Waiting)})",-7}"
            + $"{played.Count(static x => x.NewWords == 0),15} of {played.Length} {played.Max(static x => x.MostDue),24} {reviewing / time,12:0 %}");
    }
}
