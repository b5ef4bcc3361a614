using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;

namespace Zentoria.Tests.Japanese;

public class JapaneseSampleTests
{
    [Fact]
    public void APlayerWritesANameAndLooksThroughTheKana()
    {
        using var game = new TestGame("japanese-sample", 1920, 1080);
        game.Seconds(.4);
        foreach (var key in "mika")
        {
            game.Type(key.ToString());
            game.Seconds(.1);
        }
        game.Screenshot("japanese-writing");
        Assert.Equal("みか", game.Get<InputField>("Field").Value);

        game.Tap(Key.Enter);
        game.Seconds(.3);
        Assert.Null(game.FindOrNone("Detail"));

        game.Click("Chart");
        game.Seconds(.5);
        game.Click("Row/A");
        game.Seconds(1);
        Assert.Equal("a", game.Get<Text>("Info/Romaji").Value);
        game.Screenshot("japanese-chart");

        game.Click("Write");
        game.Seconds(1);
        Assert.NotNull(game.FindOrNone("Paper"));
        game.Screenshot("japanese-calligraphy");
        game.Click("Close");
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Paper"));
        game.Tap(Key.Escape);
    }
}
