using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Testing;

namespace Zentoria.Tests.Game;

public class LookTests
{
    [Fact]
    public void Try()
    {
        using var game = new TestGame(width: 1920, height: 1080);
        game.Frames(30);
        for (var i = 0; i < 3; i++)
        {
            game.Click(i == 0 ? "First" : "New");
            game.Frames(30);
            game.Click("Confirm");
            game.Seconds(12);
            if (i == 0) game.Screenshot("world");
            game.Tap(Key.Escape);
            game.Seconds(1);
            if (i == 0) game.Screenshot("menu");
            game.Click("Name");
            game.Seconds(1);
            game.Screenshot("name");
            game.Tap(Key.Escape);
            game.Seconds(1);
            game.Click("Journeys");
            game.Seconds(1);
            game.Screenshot("load");
            game.Tap(Key.Escape);
            game.Seconds(1);
            game.Click("ToTitle");
            game.Frames(30);
            game.Click("Confirm");
            game.Seconds(6);
        }
        game.Screenshot("title-journeys");
        game.Click("Credits");
        game.Seconds(1);
        game.Screenshot("credits");
    }
}
