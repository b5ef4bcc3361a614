using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Text;
using Zentoria.Interface.Typewriter;
using Zentoria.Testing;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Texts;

public sealed class TouchedTextTests : IDisposable
{
    readonly string sounds = Directory.CreateTempSubdirectory("audio").FullName;
    readonly TestGame game = new("text-sample", 1920, 1080);
    readonly TextTyper typer;

    public TouchedTextTests()
    {
        typer = game.Get<TextTyper>("Speech");
        var story = ContentLibrary.Current.Get<TextFormatter>("formatters/story");
        typer.Type(story.ProcessString("The <word=K00005>.<page>The <word=K00006>."));
        game.Frames(2);
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(sounds, true);
    }

    [Fact]
    public void ASpeakerSaysItsWordAndThePageStays()
    {
        Directory.CreateDirectory(Path.Combine(sounds, "Words"));
        File.Copy(Path.Combine(ContentFolder.Find(), "audio", "effects", "click.opus"), Path.Combine(sounds, "Words", "K00005.opus"));
        AudioLibrary.Current = new AudioLibrary(sounds, AudioLoading.AtOnce);
        typer.FinishType();
        Touch('\uFFFC');
        Assert.Equal("Words/K00005", game.Get<AudioSource>("Speech").Clip?.Address);
        Assert.Equal(1, typer.Text.Page);
    }

    [Fact]
    public void APressBesideTheTextFinishesItPageByPage()
    {
        Touch('T');
        Assert.False(typer.IsTyping);
        Touch('T');
        Assert.Equal((2, true), (typer.Text.Page, typer.IsTyping));
        game.Click("Everywhere");
        Assert.True(typer.IsFullyTyped);
        Assert.Null(game.FindOrNone("Everywhere"));
    }

    void Touch(char letter)
    {
        var text = typer.Text;
        var page = text.Layout.Pages[text.Page - 1];
        var at = page.FirstCharacter;
        while (text.Layout.Characters[at].Character != letter) at++;
        game.Devices.Click(text.Rect.ToScreen(text.FromLayout(text.Layout.BoundsOf(at).Center)));
        game.Frames(2);
    }
}
