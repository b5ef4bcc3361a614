using System.Globalization;
using Zentoria.PlayHost;
using Zentoria;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Testing;

switch (args)
{
    case ["hurry", var folder, var players]:
        HastyPlayer.PlaySideBySide(folder, int.Parse(players, CultureInfo.InvariantCulture));
        return;
    case ["kill", var folder, var players, var kills]:
        new Killer(folder, int.Parse(players, CultureInfo.InvariantCulture)).Run(int.Parse(kills, CultureInfo.InvariantCulture), Console.WriteLine);
        return;
}

// Plays the story in a window faster than anybody could, and says how far it is.
using var window = new GameWindow(new WindowOptions { Title = "Zentoria", Width = 1280, Height = 720, Surface = SurfaceKind.Cpu });
var glimpses = new GlimpsedWindow(window);
using var game = new TestGame(ZentoriaGame.FirstScene, prepare: app => app.Services.Add<IScreen>(glimpses));
game.App.Steps.Add(FramePhase.Draw, glimpses.ShowFrame);

var hour = new FirstHour(game, new Traveller(game, Way.Keyboard));
hour.Begin();
foreach (var station in FirstHour.Stations)
{
    hour.PlayUntil(station);
    glimpses.Show(game);
    Console.WriteLine(station);
    // Whoever watches answers once the picture is taken.
    Console.ReadLine();
}
