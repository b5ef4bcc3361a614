/*
 * Walks through the game's sample screen as a player would, clicking named buttons in one running
 * game and looking at what each click brings up. The steps share that game and build on each
 * other: a popup, a toast, a tutorial and the options are opened in turn, with time played between
 * click and check so that the interface can move.
 */
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;

namespace Zentoria.Tests.Interface;

public sealed class SampleTests
{
    [Fact]
    public void EverythingOpensFromItsButton()
    {
        using var game = new TestGame("interface-sample");
        // The sound is checked before any time is played, so it has to start within the click
        // itself.
        game.Click("Popup");
        // The click is silent beside what it opens.
        Assert.Equal("effects/popup",
            Assert.Single(AudioOutput.Current.Playing, static x => x.Clip.Address.StartsWith("effects/", StringComparison.Ordinal)).Clip.Address);
        game.Seconds(.5);
        game.Screenshot("sample-popup");
        Assert.Equal("Quit the game? Everything is saved.", game.Get<Text>("Description").Value);
        game.Click("Paper/Cancel");
        game.Seconds(.5);

        game.Click("Toast");
        game.Seconds(.5);
        Assert.Equal("Saved", game.Get<Text>("Slip/Words").Value);

        game.Click("Buttons/Tutorial");
        // The wait is for the Next button rather than for a set time, up to the limit of 30,
        // because a click on it needs it to be there.
        game.Until(() => game.FindOrNone("Next") is not null, 30);
        game.Screenshot("sample-tutorial");
        game.Click("Next");
        game.Until(() => game.FindOrNone("Next") is not null, 30);
        game.Click("Next");
        game.Seconds(.5);
        // Two clicks on Next finish the tutorial, so its sheet has to be gone before the options
        // are opened.
        Assert.Null(game.FindOrNone("Sheet/Words"));

        game.Click("Options");
        game.Seconds(.5);
        game.Screenshot("sample-options");
        game.Click("Back");
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Cloth"));
    }
}
