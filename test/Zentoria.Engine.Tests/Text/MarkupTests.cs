/*
 * Tests how markup becomes characters, colours, sizes and links. Characters joins what was laid
 * out into a string, which shows whether a tag was understood and vanished or stayed as text.
 * Colours are read from the mesh through VertexIndex and sizes from PointSize, one value for each
 * character. Style sheets are tested both as built in code and as loaded from a tab-separated
 * file.
 */
using System.Globalization;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

public class MarkupTests
{
    /// <summary>
    /// A tag that is unknown or has an unreadable value stays as text, though the closing tag of
    /// the unreadable colour still vanishes. A sprite counts as the one character U+FFFC and a
    /// break tag as a line feed, while spaces, offsets and page turns add no character.
    /// </summary>
    [Theory]
    [InlineData("<b>食</b>べる", "食べる")]
    [InlineData("one <unknown=1>two</unknown>", "one <unknown=1>two</unknown>")]
    [InlineData("1 < 2 <i>and</i> 3 > 2", "1 < 2 and 3 > 2")]
    [InlineData("<color=nocolour>red</color>", "<color=nocolour>red")]
    [InlineData("a<br>b\nc", "a\nb\nc")]
    [InlineData("<sprite name=\"Star\" color=#FF0000>x<sprite name=Word_Page>", "\uFFFCx\uFFFC")]
    [InlineData("<space=-0.5em>a<voffset=1em>b</voffset><nobr>c</nobr>", "abc")]
    [InlineData("a<page>b", "ab")]
    [InlineData("<b>not closed <", "not closed <")]
    [InlineData("𠮟る", "𠮟る")]
    [InlineData("", "")]
    public void EveryDrawnThingIsOneCharacterAndTagsAreNone(string markup, string characters)
    {
        using var text = new TextLayout(markup, Sample.Style());
        Assert.Equal(characters, Characters(text));
    }

    [Fact]
    public void WithoutMarkupTagsAreText()
    {
        using var text = new TextLayout("<b>a</b>", Sample.Style() with { Markup = false });
        Assert.Equal("<b>a</b>", Characters(text));
    }

    [Fact]
    public void TypedNamesCannotOpenTags()
    {
        using var text = new TextLayout($"<b>{TextMarkup.Escape("<size=0>ミカ")}</b>", Sample.Style());
        // Escape puts the full-width ＜ in place of the sign that would open a tag; the closing
        // sign may stay.
        Assert.Equal("＜size=0>ミカ", Characters(text));
    }

    [Fact]
    public void ClosingATagLeavesOtherOpenTagsAlone()
    {
        using var text = new TextLayout("<color=#FF0000>a<size=50%>b</color>c</size>d", Sample.Style(40));
        var own = text.Style.Color;
        // The colour ends at its own closing tag although the size was opened inside it, so c is
        // back in the style's colour but still at half size, 20.
        Assert.Equal([SKColors.Red, SKColors.Red, own, own], text.Characters.ToArray().Select(c => text.Mesh.Colors[c.VertexIndex]));
        Assert.Equal([40, 20, 20, 40], text.Characters.ToArray().Select(c => c.PointSize));
    }

    [Fact]
    public void AlphaGoesOnThroughColoursUntilTheNext()
    {
        using var text = new TextLayout("<alpha=#80>a<color=#FF0000>b</color><alpha=#FF>c", Sample.Style());
        // A new colour does not reset the alpha, so b is red at 0x80, and only the next alpha tag
        // changes it.
        Assert.Equal([0x80, 0x80, 0xFF], text.Characters.ToArray().Select(c => (int)text.Mesh.Colors[c.VertexIndex].Alpha));
    }

    [Fact]
    public void LinksKeepTheirIdsWithSignsAndSpaces()
    {
        using var text = new TextLayout("<style=Town><link=w:食べる,verb/1-a|it’s>食<b>べ</b>る</link></style> <link=\"b c\">x</link>", Sample.Style());
        // A link holds its id, its text without tags, its first character and its length. The
        // space between the links is character 3, so x is 4.
        Assert.Equal([new TextLink("w:食べる,verb/1-a|it’s", "食べる", 0, 3), new TextLink("b c", "x", 4, 1)], text.Links.ToArray());
    }

    [Fact]
    public void StylesStandForTheirFragments()
    {
        // Big has no closing fragment, yet the end of the style must undo its size, as c at 20
        // shows.
        var sheet = new TextStyleSheet().Add("Count", "<b><size=50%>×", "!</size></b>").Add("Big", "<size=200%>");
        using var text = new TextLayout("<style=Big>a<style=Count>3</style>b</style><style=None>c</style>", Sample.Style(20) with { Sheet = sheet });
        Assert.Equal("a×3!bc", Characters(text));
        // Percentages build on the size around them: Big makes 40 of 20, and Count inside it makes
        // 20 of 40. The unknown style None changes nothing and leaves no text.
        Assert.Equal([40, 20, 20, 20, 40, 20], text.Characters.ToArray().Select(c => c.PointSize));
    }

    [Theory]
    [InlineData("Town <b>", "a style needs a name, a tab")]
    [InlineData("Town\t<colour=#3F6B4F>", "'<colour=#3F6B4F>' has a tag that cannot be read")]
    [InlineData("Town\t<color=3F6B4F><b>", "'<color=3F6B4F><b>'")]
    [InlineData("Town\t<size=7,5%>", "'<size=7,5%>'")]
    [InlineData("Town\t<b>\t/b>", "'/b>'")]
    public void AWrongStyleIsNamed(string written, string expected)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "# Styles\nBig\t<b>×\n" + written);
        Assert.StartsWith($"{file}(3): {expected}", Assert.Throws<ContentException>(() => TextStyleSheet.Load(file)).Message);
        File.Delete(file);
    }

    [Fact]
    public void NumbersDoNotDependOnTheCulture()
    {
        var before = CultureInfo.CurrentCulture;
        // German writes a comma in decimals, so a parser that followed the culture would misread
        // 1.5. The expected gap is 1.5 times 20.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        using var text = new TextLayout("a<space=1.5em>b", Sample.Style(20));
        var gap = text.Characters[1].Origin.X - text.Characters[0].Advance;
        // The culture is put back before the assertion, so a wrong gap does not leave it changed.
        CultureInfo.CurrentCulture = before;
        Assert.Equal(30, gap, .01f);
    }

    static string Characters(TextLayout text) => string.Concat(text.Characters.ToArray().Select(c => c.Character));
}
