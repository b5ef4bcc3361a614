using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Typewriter;
using Zentoria.Testing;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Texts;

/// <summary>Pictures of texts at work, in <c>artifacts/play</c>.</summary>
public class TextPictures
{
    [Fact]
    public void ATextTypesItselfWithEverythingItCanHold()
    {
        using var game = new TestGame("text-sample", 1920, 1080);
        game.Frames(5);
        var typer = game.Get<TextTyper>("Speech");
        var story = ContentLibrary.Current.Get<TextFormatter>("formatters/story");
        typer.Type(story.ProcessString("<japaneseText=gameSubtitle>。<pause><anim=wave>" + "<style=Important>いい</style>ですね！</anim><br><word=K00005> and <word=K00006> <page>Do you see the <style=Tooltip>lighthouse</style>? It is <anim=shake>cold</anim> there, and <anim=scale>very</anim> <style=Kanji>red</style>. <sentence=12>"));
        for (var i = 0; i < 6; i++)
        {
            game.Seconds(.4);
            game.Screenshot($"typing-{i}");
        }
        for (var page = 1; ; page++)
        {
            game.Until(() => !typer.IsTyping);
            game.Seconds(.3);
            game.Screenshot($"typed-page-{page}");
            if (typer.IsFullyTyped) break;
            game.Click("Speech");
        }
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Frames(2);
        game.Click("Language");
        game.Frames(20);
        game.Screenshot("typed-french");
    }

    [Fact]
    public void TheOptionsOfTextsShowWhatTheyDo()
    {
        using var game = new TestGame("text-sample", 1920, 1080);
        ContentLibrary.Current.Get<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("TextSize/Big");
        Assert.Equal((int)TextFontOptions.Size.Big, TextFontOptions.Instance.FontSize.Value);
        game.Seconds(4.5);
        game.Screenshot("options-text");

        game.Click("DisplayTab");
        game.Seconds(.5);
        game.Screenshot("options-display");
        game.Click("LanguageTab");
        game.Click("SecondLanguage/Toggle");
        game.Seconds(.5);
        game.Screenshot("options-language");
        Assert.Contains("設", game.Get<Engine.Canvas.Text>("Screen/Title").Value);
        game.Click("SecondLanguage/Toggle");
        game.Frames(2);
        Assert.DoesNotContain("設", game.Get<Engine.Canvas.Text>("Screen/Title").Value);
    }
}
