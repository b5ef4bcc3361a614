using Xunit;
using Zentoria.Testing;

namespace Zentoria.Tests.Road;

/// <summary>The story, played from the title on as a player would.</summary>
public class RoadTests
{
    [Fact]
    public void TheFirstHourLeadsFromTheTitleToTheGarden()
    {
        using var game = new TestGame(ZentoriaGame.FirstScene, 640, 360);
        try
        {
            new FirstHour(game, new Traveller(game, Way.Keyboard)).Play();
        }
        catch
        {
            game.Screenshot("road-stuck");
            throw;
        }
    }
}
