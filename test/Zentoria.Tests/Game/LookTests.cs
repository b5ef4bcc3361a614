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
            game.Click("First");
            game.Frames(30);
            game.Click("Confirm");
            game.Seconds(12);
            game.Screenshot("name");
            game.Click("KanaTab");
            game.Frames(30);
            game.Type("kenta");
            game.Frames(30);
            game.Screenshot("name-kana");
            game.Click("ConfirmKana");
            game.Frames(30);
            game.Tap(Key.Escape);
            game.Seconds(1);
            game.Screenshot("menu");
            game.Click("Kana");
            game.Seconds(1);
            game.Screenshot("kana");
            game.Tap(Key.Escape);
            game.Seconds(1);
            game.Click("ToTitle");
            game.Frames(30);
            game.Click("Confirm");
            game.Seconds(6);
        game.Screenshot("title-journeys");
        game.Click("Options");
        game.Seconds(1);
        game.Screenshot("options");
    }
}
