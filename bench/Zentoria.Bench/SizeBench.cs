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
        using (var game = new TestGame(ZentoriaGame.FirstScene, int.Parse(Environment.GetEnvironmentVariable("W") ?? "3840"), int.Parse(Environment.GetEnvironmentVariable("H") ?? "2160"))) new SizeBench(game).Play();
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
        var sw = Stopwatch.StartNew();
        _ = Task.Run(async () => { while (true) { await Task.Delay(10000); Console.WriteLine($"  .. {sw.Elapsed.TotalSeconds:0} s game {game.App.Time.UnscaledTime:0} drawn {drawn} {drawnMs / Math.Max(1, drawn):0.0} ms last {player.Diary.LastOrDefault()} art {Zentoria.Engine.Content.Art.ArtLibrary.Instance.ImageCount}"); } });
        game.App.Steps.Add(FramePhase.Events, () => { if (game.App.Time.FrameCount == 12000) { Task.Run(() => { Console.WriteLine(string.Join("\n", player.Diary.TakeLast(30))); }); snap = true; } });
        game.App.Steps.Add(FramePhase.DrawInterface, () => { if (snap && game.IsDrawn) { snap = false; using var i = game.Screen.Snapshot(); using var d = i.Encode(SkiaSharp.SKEncodedImageFormat.Png, 90); using var f = File.Create("/tmp/stuck.png"); d.SaveTo(f); } });
        hour.Begin();
        foreach (var station in FirstHour.Stations)
        {
            hour.PlayUntil(station);
            Console.WriteLine($"{game.App.Time.UnscaledTime / 60,5:0.0} min  {station,-22} {Megabytes(),8:0} MB   1000 at most  managed {GC.GetTotalMemory(false) / 1e6:0} committed {GC.GetGCMemoryInfo().TotalCommittedBytes / 1e6:0} malloc {Mal()}");
            if (game.App.Time.UnscaledTime > half) break;
            foreach (var (where, times) in frames.Where(static x => x.Value.Count >= 20).OrderByDescending(static x => Median(x.Value)).Take(5)) Console.WriteLine($"      {where,-44} q1 {times.Order().ElementAt(times.Count / 4):0.0} med {Median(times):0.0} ms {times.Count}");
        }
        foreach (var (where, times) in frames.Where(static x => x.Value.Count >= 20).OrderByDescending(static x => Median(x.Value)).Take(12))
            Console.WriteLine($"{where,-44} {Median(times),8:0.0} ms   16 at most");
    }

    void Begin()
    {
        game.IsDrawn = game.App.Time.FrameCount % drawnOf == 0;
        frameStart = Stopwatch.GetTimestamp();
    }

    bool snap; int drawn; double drawnMs;
    void End()
    {
        if (game.IsDrawn) { drawn++; drawnMs += Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds; }
        if (!game.IsDrawn || !game.IsShown) return;
        var where = $"{game.App.Scenes.Active.Path} {stack.GetLast()?.Name}";
        if (!frames.TryGetValue(where, out var times)) frames[where] = times = [];
        times.Add(Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds);
    }

    [System.Runtime.InteropServices.DllImport("libc")] static extern Info mallinfo2();
    struct Info { public nuint arena, ordblks, smblks, hblks, hblkhd, usmblks, fsmblks, uordblks, fordblks, keepcost; }
    static string Mal() { var m = mallinfo2(); return $"mmapped {m.hblkhd / 1e6:0} arena {m.arena / 1e6:0} used {m.uordblks / 1e6:0} free {m.fordblks / 1e6:0}"; }

    static double Megabytes()
    {
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
