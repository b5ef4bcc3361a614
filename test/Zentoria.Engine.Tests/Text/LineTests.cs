/*
 * Tests how TextLayout breaks lines, aligns them, finds a size, cuts text off and divides it into
 * pages. Widths are mostly a multiple of the character size plus one unit against rounding, so the
 * characters per line can be counted: 61 at size 20 holds three. Lines puts a layout into one
 * string with a bar between lines, where a line break belongs to the line it ends.
 */
using Xunit;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

public class LineTests
{
    /// <summary>
    /// In the first row ten characters would fit, but 。 may not begin a line, so す goes down with
    /// it. In はしって the small っ stays with し for the same reason. U+202F keeps 10 and 000 together,
    /// and a line break at the very end opens one more, empty line.
    /// </summary>
    [Theory]
    [InlineData("きょうはいい天気です。", 10, "きょうはいい天気で|す。")]
    [InlineData("かれは「はい」といった", 4, "かれは|「はい」|といった")]
    [InlineData("コーヒーください", 5, "コーヒーく|ださい")]
    [InlineData("たべてコーヒー", 4, "たべて|コーヒー")]
    [InlineData("はしって", 2, "は|しっ|て")]
    [InlineData("これはbreakfastです", 4.5f, "これは|breakfast|です")]
    [InlineData("one two three", 4, "one two |three")]
    [InlineData("<nobr>朝ごはん</nobr><size=0%> </size><nobr>を食べる</nobr><size=0%> </size><nobr>。</nobr>", 8, "朝ごはん |を食べる 。")]
    [InlineData("and あとで are", 4.5f, "and |あとで |are")]
    [InlineData("a\n\nb\n", 9, "a\n|\n|b\n|")]
    [InlineData("10\u202F000 yen", 3.2f, "10\u202F000 |yen")]
    public void LinesEndWhereJapaneseAllowsIt(string markup, float widthInCharacters, string lines)
    {
        using var text = new TextLayout(markup, Sample.Style(40), widthInCharacters * 40 + 1);
        Assert.Equal(lines, Lines(text));
    }

    /// <summary>
    /// Seven characters would fit in the first row, yet the nine are split into five and four. With
    /// infinite width only the forced break remains.
    /// </summary>
    [Theory]
    [InlineData("これはなんですか。", 7, "これはなん|ですか。")]
    [InlineData("one two three four", 8, "one two |three four")]
    [InlineData("あ<br>いう", float.PositiveInfinity, "あ\n|いう")]
    public void CentredLinesAreAboutEquallyLong(string markup, float widthInCharacters, string lines)
    {
        using var text = new TextLayout(markup, Sample.Style(40) with { Alignment = HorizontalAlignment.Center }, widthInCharacters * 40 + 1);
        Assert.Equal(lines, Lines(text));
    }

    [Theory]
    [InlineData(HorizontalAlignment.Left, 0)]
    [InlineData(HorizontalAlignment.Center, 80)]
    [InlineData(HorizontalAlignment.Right, 160)]
    public void LinesStandInTheirBox(HorizontalAlignment alignment, float left)
    {
        using var text = new TextLayout("漢字", Sample.Style(20) with { Alignment = alignment, VerticalAlignment = VerticalAlignment.Bottom }, 200, 100);
        // The text is 40 wide in a box of 200. That leaves 160 over, all of it on the left when
        // aligned right and half of it, 80, when centred.
        Assert.Equal(left, text.Characters[0].Origin.X, .1f);
        Assert.Equal(-100, text.Lines[0].Bottom, .1f);
    }

    [Fact]
    public void AutomaticSizeIsTheGreatestThatFits()
    {
        var style = Sample.Style() with { AutoSize = new SizeRange(10, 60), LineHeight = 1 };
        using var text = new TextLayout("かんじをかく", style, 90, 61);
        // The six characters fit best as two lines of three, which at size 30 take 90 by 60.
        Assert.InRange(text.FontSize, 29, 30.01f);
        text.MaxSize = new(5, 5);
        // The least size is used even when the text does not fit at that size either.
        Assert.Equal(10, text.FontSize);
        text.MaxSize = new(1000, 1000);
        Assert.Equal(60, text.FontSize);
    }

    [Theory]
    [InlineData(true, "とても…")]
    [InlineData(false, "とても…")]
    public void WhatDoesNotFitEndsInAnEllipsis(bool wraps, string expected)
    {
        var style = Sample.Style(20) with { Overflow = TextOverflow.Ellipsis, Wrap = wraps };
        // A height of 30 has no room for a second line of size 20, so wrapping makes no
        // difference. Four characters fit in the width, and the ellipsis takes the place of the
        // fourth.
        using var text = new TextLayout("とてもながいなまえ", style, 81, 30);
        Assert.Equal(expected, Lines(text));
        text.MaxSize = new(400, 30);
        Assert.Equal("とてもながいなまえ", Lines(text));
    }

    [Fact]
    public void PagesFillTheBoxAndTurnWhereTheTextSaysSo()
    {
        var style = Sample.Style(20) with { Overflow = TextOverflow.Page, LineHeight = 1 };
        using var text = new TextLayout("いちにさんしごろく<page>しち", style, 61, 41);
        // A page is given by its first and last character, both included, and holds two lines of
        // three. The page tag is no character itself, so 9 follows 8.
        Assert.Equal([new TextPage(0, 5), new TextPage(6, 8), new TextPage(9, 10)], text.Pages.ToArray());
        // Pages count from 1, so this shows the second, characters 6 to 8.
        text.Page = 2;
        Assert.Equal([6, 7, 8], Enumerable.Range(0, text.Characters.Length).Where(i => text.Characters[i].IsVisible));
        Assert.Equal(text.Lines[0].Top, text.Lines[2].Top);
    }

    /// <summary>
    /// A page holds two lines of five. In the first row a turn after 。 leaves eight characters,
    /// which fit on the second page. In the last it would leave twelve and need a third page, so
    /// the first is filled to ten. A closing bracket stays with its sentence.
    /// </summary>
    [Theory]
    [InlineData("いちに。さんしごろくしち", 4)]
    [InlineData("「いち。」さんしごろくしち", 5)]
    [InlineData("いち。さんしごろくしちはちくじ", 10)]
    public void APageEndsWithASentenceIfThatCostsNoFurtherPage(string text, int second)
    {
        var style = Sample.Style(20) with { Overflow = TextOverflow.Page, LineHeight = 1 };
        using var layout = new TextLayout(text, style, 101, 41);
        Assert.Equal([0, second], layout.Pages.ToArray().Select(static x => x.FirstCharacter));
    }

    [Fact]
    public void NoPageIsTurnedForOneWord()
    {
        var style = Sample.Style(20) with { Overflow = TextOverflow.Page, LineHeight = 1 };
        using var text = new TextLayout("いちにさんしごろくしち", style, 101, 41);
        // A full first page would leave one character alone on the second, so a whole line moves
        // over with it.
        Assert.Equal([new TextPage(0, 4), new TextPage(5, 10)], text.Pages.ToArray());
    }

    [Fact]
    public void ANewFallbackLaysTheTextOutAgain()
    {
        var font = new FontFamily("Empty");
        using var text = new TextLayout("Wide words", Sample.Style() with { Font = font });
        using var expected = new TextLayout("Wide words", Sample.Style());
        Assert.NotEqual(expected.Size, text.Size);
        // Nothing is called on the text after this, so the layout has to notice the change in its
        // font family by itself.
        font.AddFallback(expected.Style.Font);
        Assert.Equal(expected.Size, text.Size);
    }

    static string Lines(TextLayout text)
    {
        var characters = string.Concat(text.Characters.ToArray().Select(c => c.Character));
        return string.Join('|', text.Lines.ToArray().Select(l => characters.Substring(l.FirstCharacter, l.CharacterCount)));
    }
}
