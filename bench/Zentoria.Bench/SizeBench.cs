using System.Diagnostics;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Interface.Screens;
using Zentoria.Testing;

namespace Zentoria.Bench;

/// <summary>What a large screen costs: the memory of half an hour of the story, the time of a frame, and what is left of sizes that only pass.</summary>
sealed class SizeBench
{
    const int passing = 300;
    const double half = 30 * 60;
    /// <summary>Drawing each frame would take an hour.</summary>
    const int drawnOf = 5;

    readonly TestGame game;
    readonly Dictionary<string, List<double>> frames = [];
    readonly UIScreenStack stack = ContentLibrary.Current.Get<UIScreenStack>("screens/stack");
    long frameStart;

    SizeBench(TestGame game)
    {
        this.game = game;
        game.App.Steps.Add(FramePhase.Events, Begin);
        game.App.Steps.Add(FramePhase.DrawInterface, End);
    }

    public static void Write()
    {
        using (var game = new TestGame(ZentoriaGame.FirstScene) { IsDrawn = true }) WritePassingSizes(game);
        using (var game = new TestGame(ZentoriaGame.FirstScene, 3840, 2160)) new SizeBench(game).Play();
    }

    static void WritePassingSizes(TestGame game)
    {
        game.Seconds(2);
        var before = Megabytes();
        for (var i = 1; i <= passing; i++) game.Resize(1280 + 2 * i, 720 + i);
        game.Seconds(2);
        Console.WriteLine($"{passing} sizes of the window       {Megabytes() - before,8:0} MB   100 at most");
    }

    void Play()
    {
        var player = new Traveller(game, Way.Mouse);
        var hour = new FirstHour(game, player);
        hour.Begin();
        foreach (var station in FirstHour.Stations)
        {
            hour.PlayUntil(station);
            Console.WriteLine($"{game.App.Time.UnscaledTime / 60,5:0.0} min  {station,-22} {Megabytes(),8:0} MB   1000 at most");
            if (game.App.Time.UnscaledTime > half) break;
        }
        foreach (var (where, times) in frames.Where(static x => x.Value.Count >= 20).OrderByDescending(static x => Median(x.Value)).Take(12))
            Console.WriteLine($"{where,-44} {Median(times),8:0.0} ms   16 at most");
    }

    void Begin()
    {
        game.IsDrawn = game.App.Time.FrameCount % drawnOf == 0;
        frameStart = Stopwatch.GetTimestamp();
    }

    void End()
    {
        if (!game.IsDrawn || !game.IsShown) return;
        var where = $"{game.App.Scenes.Active.Path} {stack.GetLast()?.Name}";
        if (!frames.TryGetValue(where, out var times)) frames[where] = times = [];
        times.Add(Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds);
    }

    static double Megabytes()
    {
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
