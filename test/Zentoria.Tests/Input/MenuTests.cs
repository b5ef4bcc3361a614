using Xunit;

namespace Zentoria.Tests.Input;

public sealed class MenuTests
{
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WhoComesBackToTheMenuIsWhereTheyLeftIt(Way way)
    {
        using var game = new TestGame("takamatsu");
        var hands = new Hands(game, way);
        game.Until(() => game.IsShown);
        hands.OpenMenu();
        game.Seconds(.5);
        Assert.Equal("Continue", game.Chosen?.Object.Name);
        hands.Use("Game/Options");
        game.Seconds(.5);
        hands.GoBack();
        game.Seconds(.5);
        Assert.Equal("Options", game.Chosen?.Object.Name);
    }
}
