using Xunit;
using Zentoria.Testing;

namespace Zentoria.Tests.Road;

/// <summary>The story, played from the title on as a player would.</summary>
public class RoadTests
{
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void TheFirstHourLeadsFromTheTitleToTheGarden(Way way)
    {
        using var game = new TestGame(ZentoriaGame.FirstScene) { IsDrawn = false };
        var player = new Traveller(game, way);
        try
        {
            new FirstHour(game, player).Play();
        }
        catch
        {
            game.Screenshot($"road-{way}-stuck");
            throw;
        }
    }
}
