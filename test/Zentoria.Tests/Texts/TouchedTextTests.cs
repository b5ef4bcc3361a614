using R3;
using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Interface.Tooltips;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Tests.Texts;

public sealed class TouchedTextTests : IDisposable
{
    const char speaker = '\uFFFC';

    readonly string sounds = Directory.CreateTempSubdirectory("audio").FullName;
    readonly TestGame game = TextSample.Start();
    readonly TextTyper typer;

    public TouchedTextTests() => typer = game.Say("The <word=K00005>.<page>The <word=K00006>.");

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
        game.Touch(typer, speaker);
        Assert.Equal("Words/K00005", game.Get<AudioSource>("Speech/Words").Clip?.Address);
        Assert.Equal(1, typer.Text.Page);
    }

    /// <summary>A scroll bar may appear beside it.</summary>
    [Fact]
    public void TheMarkOfAWordStaysWithItWhenTheTextGetsLessRoom()
    {
        typer.FinishType();
        var (text, word) = (typer.Text.Rect, game.Find("Speech/Word").Rect());
        var before = FromLeft();
        text.SetSize(Axis.Horizontal, text.Width - 100);
        game.Frames(2);
        Assert.Equal(before, FromLeft(), 1f);

        float FromLeft() => word.ToScreen(word.Rect.Center).X - text.ToScreen(text.Rect.Min).X;
    }

    [Fact]
    public void APressBesideTheLinksFinishesTheTextPageByPage()
    {
        game.Touch(typer, 'T');
        Assert.False(typer.IsTyping);
        game.Touch(typer, 'T');
        Assert.Equal((2, true), (typer.Text.Page, typer.IsTyping));
        game.Click("Everywhere");
        Assert.True(typer.IsFullyTyped);
        Assert.Null(game.FindOrNone("Everywhere"));
    }

    [Fact]
    public void AWordThatWasExplainedExplainsItselfOnTheNextPageToo()
    {
        var explained = 0;
        TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        typer.Type(typer.Text.Value.Replace("K00006", "K00005").Replace('山', '海'));
        for (var page = 1; page <= 2; page++)
        {
            typer.FinishType();
            game.Frames(2);
            game.Touch(typer, '海');
            // As Enter does.
            typer.FinishTypeOrGoToNextPage();
        }
        Assert.Equal(2, explained);
    }

    /// <summary>By keys, and without a click beside it.</summary>
    [Fact]
    public void WhoeverReadsOnLeavesTheExplanationBehind()
    {
        var text = typer.Text.Value;
        foreach (var readOn in new Action[] { typer.FinishTypeOrGoToNextPage, () => typer.Type("On."), () => typer.Object.Active = false })
        {
            typer.Type(text);
            typer.FinishType();
            game.Frames(2);
            game.Touch(typer, '海');
            game.Seconds(.3);
            Assert.NotNull(game.FindOrNone("Bubble"));
            readOn();
            game.Seconds(.3);
            Assert.Null(game.FindOrNone("Bubble"));
        }
    }
}
