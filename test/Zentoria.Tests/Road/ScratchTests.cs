using Xunit;
using Zentoria.Save.Manager;
using Zentoria.Engine.Storage;
using Zentoria.Engine.Platform;

namespace Zentoria.Tests.Road;

public sealed class ScratchGameTests
{
    [Fact]
    public void Play()
    {
        var journey = new Journey();
        journey.BeginAfterTheEnd();
        journey.Clock.Now += TimeSpan.FromDays(2);
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Mouse);
        player.Attend();
        game.IsDrawn = true;
        game.Seconds(2);
        var trips = new Trips(game, player);
        foreach (var trip in (Environment.GetEnvironmentVariable("TRIPS") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            try { trips.Make(trip); File.AppendAllText("/tmp/trips.txt", trip + " ok " + game.App.Time.Time + "\n"); }
            catch (Exception e) when (e is InvalidOperationException or TimeoutException) { File.AppendAllText("/tmp/trips.txt", trip + " " + e + "\n"); game.Screenshot("g-" + trip); return; }
            game.Screenshot("g-" + trip);
        }
    }
}
