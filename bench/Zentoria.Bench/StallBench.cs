using System.Diagnostics;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Testing;

namespace Zentoria.Bench;

/// <summary>Where a player would see the picture stand still: the start, each arrival, the first opening of each screen.</summary>
sealed class StallBench
{
    const double most = 50;

    static readonly string[] screens =
        ["menu", "dictionary", "kana", "map-country", "lessonBook", "quests", "bag", "wardrobe", "records", "achievements", "minigames", "options", "credits"];
    static readonly string[] places = ["takamatsu", "ritsurin", "kurashiki", "castle", "dunes", "tottori", "misasa"];

    readonly TestGame game;
    long frameStart;
    double longest;

    StallBench(TestGame game)
    {
        this.game = game;
        game.App.Steps.Add(FramePhase.Events, () => frameStart = Stopwatch.GetTimestamp());
        game.App.Steps.Add(FramePhase.DrawInterface, () => longest = Math.Max(longest, Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds));
    }

    public static void Write()
    {
        using var game = new TestGame(ZentoriaGame.FirstScene,
            prepare: static _ => AudioLibrary.Current = new AudioLibrary(Path.Combine(ContentFolder.Find(), "audio"))) { IsDrawn = true };
        Console.WriteLine(
            $"from the start to the title   {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds,8:0} ms   1000 at most, published");
        new StallBench(game).Play();
    }

    void Play()
    {
        Tell("asks for a new journey", () => game.Click("First"));
        Tell("begins it", () => game.Click("Popup/Confirm"));
        // Whoever skips the introduction is asked for a name before they see the world.
        GoTo("airport");
        Tell("says a name", () => game.Click("Sheet/Confirm"));
        foreach (var place in places) GoTo(place);
        foreach (var name in screens)
        {
            var screen = ContentLibrary.Current.Get<UIScreen>("screens/" + name);
            Tell($"opens {name}", () => game.App.Post(screen.Open));
            Tell($"closes {name}", () => game.App.Post(screen.Close));
        }
    }

    void GoTo(string place) => Tell($"to {place}",
        () => SceneLoader.Instance!.LoadScene(place, LoadingType.Fading, SceneLoadMode.Single, transitionIn: true, transitionOut: true));

    void Tell(string what, Action begin)
    {
        longest = 0;
        begin();
        for (var left = 60; left > 0; left -= game.IsShown ? 1 : 0)
        {
            game.Frames();
            // Scenes load on other threads.
            if (!game.IsShown) Thread.Sleep(1);
        }
        Console.WriteLine($"{what,-29} {longest,8:0.0} ms{(longest > most ? $"   {most} at most" : "")}");
    }
}
