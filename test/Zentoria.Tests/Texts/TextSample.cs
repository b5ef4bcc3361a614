using Zentoria.Engine.Text;
using Zentoria.Interface.Typewriter;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Texts;

/// <summary>The scene <c>text-sample</c>, played by hand.</summary>
static class TextSample
{
    public static TestGame Start() => new("text-sample", 1920, 1080);

    /// <summary>Types in the large box, which would go on with texts of its own.</summary>
    public static TextTyper Say(this TestGame game, string text)
    {
        game.Get<RandomTextTyper>("Speech").DestroyNow();
        var typer = game.Get<TextTyper>("Speech");
        typer.Type(Asset<TextFormatter>("formatters/story").ProcessString(text));
        game.Frames(2);
        return typer;
    }

    /// <summary>Touches the first of these letters on the shown page.</summary>
    public static void Touch(this TestGame game, TextTyper typer, char letter)
    {
        var text = typer.Text;
        var at = text.Layout.Pages[text.Page - 1].FirstCharacter;
        while (text.Layout.Characters[at].Character != letter) at++;
        game.Click(text.Rect.ToScreen(text.FromLayout(text.Layout.BoundsOf(at).Center)));
        game.Frames(2);
    }
}
