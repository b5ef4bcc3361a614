using Xunit;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;

namespace Zentoria.Tests.Texts;

/// <summary>Pictures of texts at work, in <c>artifacts/play</c>.</summary>
public class TextPictures
{
    const string speech = """
        <japaneseText=gameSubtitle>。<pause><anim=wave><style=Important>いい</style>ですね！</anim><br><word=K00005> and <word=K00006>
        <page>Do you see the <tooltip key=Tooltip/ComesLater>lighthouse</tooltip>? It is <anim=shake>cold</anim> there, and
         <anim=scale>very</anim> <style=Kanji>red</style>. <sentence=12>
        """;

    [Fact]
    public void ATextTypesItselfWithEverythingItCanHold()
    {
        using var game = TextSample.Start();
        var typer = game.Say(speech.ReplaceLineEndings(""));
        for (var i = 0; i < 6; i++)
        {
            game.Seconds(.4);
            game.Screenshot($"typing-{i}");
        }
        for (var page = 1; page <= 3; page++)
        {
            game.Until(() => !typer.IsTyping);
            if (page == 2) game.Touch(typer, 'l');
            game.Seconds(.5);
            game.Screenshot($"typed-page-{page}");
            Assert.Equal((page, page == 3), (typer.Text.Page, typer.IsFullyTyped));
            if (page < 3) game.Click("Everywhere");
        }

        LanguageOptions.Instance.Language.SetValue("fr");
        game.Frames(2);
        game.Click("Language");
        game.Seconds(.3);
        game.Screenshot("typed-french");
    }

    [Fact]
    public void TheOptionsOfTextsShowWhatTheyDo()
    {
        using var game = TextSample.Start();
        Asset<UIScreen>("screens/options").Open();
        game.Seconds(.5);
        game.Click("TextSize/Big");
        Assert.Equal((int)TextFontOptions.Size.Big, TextFontOptions.Instance.FontSize.Value);
        game.Seconds(4.5);
        game.Screenshot("options-text");

        game.Click("DisplayTab");
        game.Seconds(.5);
        game.Screenshot("options-display");

        game.Click("LanguageTab");
        foreach (var isJapanese in new[] { true, false })
        {
            game.Click("SecondLanguage/Toggle");
            game.Screenshot($"options-language-{isJapanese}");
            Assert.Equal(isJapanese, game.Get<Engine.Canvas.Text>("Screen/Title").Value.Contains('設'));
        }
    }
}
