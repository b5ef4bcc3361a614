using System.Diagnostics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Tests.Platform;

namespace Zentoria.Tests.Window;

/// <summary>The program itself, as a player starts it, in a window on a display of its own.</summary>
public sealed class RealProgramTests : IDisposable
{
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("zentoria");
    readonly VirtualDisplay display = new(1280, 720);

    public void Dispose()
    {
        display.Dispose();
        data.Delete(true);
    }

    [Fact]
    public void ThePlayerWalksThroughTheTownAndTheWindowChangesItsSize()
    {
        using var game = display.Start("env", $"XDG_DATA_HOME={data.FullName} dotnet {Path.Combine(AppContext.BaseDirectory, "Zentoria.dll")} takamatsu");
        using var before = WaitForPicture(game, static picture => Colours(picture) > 200);
        display.Send("keydown Left sleep 1.5 keyup Left");
        // Petals fall and gulls fly, but only a moving camera changes most of the picture.
        using var after = WaitForPicture(game, picture => Difference(before, picture) > 0.3);
        display.Send("search --name Zentoria windowsize 900 600");
        using var smaller = WaitForPicture(game, picture => Difference(after, picture) > 0.2);
        game.Kill();
    }

    [Fact]
    public void TheFirstHourIsPlayedInAWindow()
    {
        using var player = display.Start("dotnet", Path.Combine(AppContext.BaseDirectory, "Zentoria.PlayHost.dll"));
        var stations = 0;
        while (player.StandardOutput.ReadLine() is { } line)
        {
            if (!FirstHour.Stations.Contains(line)) continue;
            using var picture = WaitForPicture(player, static picture => Colours(picture) > 40);
            stations++;
            player.StandardInput.WriteLine();
        }
        player.WaitForExit();
        Assert.Equal((0, FirstHour.Stations.Count()), (player.ExitCode, stations));
    }

    SKBitmap WaitForPicture(Process game, Func<SKBitmap, bool> isRight)
    {
        var file = Path.Combine(data.FullName, "screen.png");
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < 60; Thread.Sleep(200))
        {
            Assert.False(game.HasExited, "The game ended by itself.");
            using (var camera = display.Start("import", $"-window root {file}")) camera.WaitForExit();
            if (!File.Exists(file)) Assert.Skip("This test needs import, which is not installed.");
            var picture = SKBitmap.Decode(file);
            if (isRight(picture)) return picture;
            picture.Dispose();
        }
        var kept = Path.Combine(Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "artifacts")).FullName,
            "real-program.png");
        File.Copy(file, kept, overwrite: true);
        throw new TimeoutException($"The picture never came; the last one is {kept}.");
    }

    static IEnumerable<SKColor> Samples(SKBitmap picture)
    {
        for (var y = 4; y < picture.Height; y += 16)
            for (var x = 4; x < picture.Width; x += 16) yield return picture.GetPixel(x, y);
    }

    static int Colours(SKBitmap picture) => Samples(picture).Distinct().Count();

    static double Difference(SKBitmap a, SKBitmap b) => Samples(a).Zip(Samples(b)).Average(static x => x.First == x.Second ? 0 : 1);
}
