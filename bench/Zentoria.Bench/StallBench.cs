using System.Diagnostics;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;

namespace Zentoria.Bench;

/// <summary>Where a player would see the picture stand still: the start, the first opening of each screen, each arrival.</summary>
static class StallBench
{
    const double most = 50;

    static readonly string[] screens = ["menu", "dictionary", "kana", "map-country", "lessonBook", "quests", "bag", "wardrobe", "records", "achievements", "minigames", "options", "credits"];
    static readonly string[] places = ["takamatsu", "ritsurin", "kurashiki", "castle", "dunes", "tottori", "misasa"];

    public static void Write()
    {
        using var app = new App();
        app.AddTestServices();
        app.Services.Add<IScreen>(new BenchScreen(1280, 720));
        ZentoriaGame.Start(app);
        Frame(app);
        Console.WriteLine($"from the start to the title   {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds,8:0} ms   1000 at most, published");
        foreach (var place in places) Tell($"to {place}", Arrive(app, place));
        foreach (var name in screens)
        {
            if (ContentLibrary.Current.Find<UIScreen>("screens/" + name) is not { } screen) continue;
            screen.Open();
            Tell($"opens {name}", Longest(app, 40));
            screen.Close();
            Longest(app, 40);
        }
    }

    static double Arrive(App app, string place)
    {
        SceneLoader.Instance!.LoadScene(place, LoadingType.Fading, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        var longest = 0.0;
        while (SceneLoader.Instance is null or { IsBusy: true })
        {
            longest = Math.Max(longest, Frame(app));
            Thread.Sleep(1);
        }
        return Math.Max(longest, Longest(app, 60));
    }

    static double Longest(App app, int frames) => Enumerable.Range(0, frames).Max(_ => Frame(app));

    static double Frame(App app)
    {
        var start = Stopwatch.GetTimestamp();
        app.RunFrame(1 / 60.0);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Tell(string what, double longest) => Console.WriteLine($"{what,-29} {longest,8:0.0} ms{(longest > most ? $"   {most} at most" : "")}");
}
