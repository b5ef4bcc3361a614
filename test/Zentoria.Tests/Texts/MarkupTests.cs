using SkiaSharp;
using Xunit;
using Zentoria.Engine.Text;
using Zentoria.Interface.Texts;
using TextStyle = Zentoria.Interface.RichText.TextStyle;

namespace Zentoria.Tests.Texts;

public class MarkupTests
{
    public static TheoryData<string, string> Built => new()
    {
        { "海".Size(.29f), "<size=29%>海</size>" },
        { "海".VOffset(.5f), "<voffset=0.5em>海</voffset>" },
        { "海".Space(-1, before: false), "海<space=-1em>" },
        { "海".NonBreaking(), "<nobr>海</nobr><size=0%> </size>" },
        { "海".Alpha(.5f), "<alpha=#7F>海" },
        { "海".Color(new SKColor(0xB3, 0x36, 0x03, 0x10)), "<color=#B33603>海</color>" },
        { "海".WithStyle(TextStyle.Kanji), "<style=Kanji>海</style>" },
        { "海".Center(), "<align=\"center\">海</align>" },
        { "海".AppendSprite("star", SKColors.White), "海<sprite name=\"star\" color=#FFFFFF>" },
        { "海".Link("w:K00005").ReplaceLinkId("n:$1"), "<link=n:$1>海</link>" },
        { "<link=a>海</link>と<link=b>山</link>".RemoveAllLinks(), "海と山" },
        { "<link=a>海\n</link>".RemoveAllLinks(), "<link=a>海\n</link>" },
        { "<style=Kanji>海</style><style=Town>港</style>".RemoveStyle(TextStyle.Kanji), "海<style=Town>港</style>" },
    };

    [Theory]
    [MemberData(nameof(Built))]
    public void MarkupIsBuiltAndTakenOut(string made, string expected) => Assert.Equal(expected, made);

    [Theory]
    [InlineData("<style=A>海</style>", "<b>海</b>")]
    [InlineData("<style=A>海<style=B>と</style>山</style>空", "<b>海<i>と</i>山</b>空")]
    [InlineData("<style=None>海</style>", "海")]
    [InlineData("1 < 2 <i>海</i>", "1 <i>海</i>")]
    [InlineData("海</style> > <unfinished", "海 > ")]
    public void StylesAreWrittenOut(string text, string expected) =>
        Assert.Equal(expected, text.ReplaceStyles(new TextStyleSheet().Add("A", "<b>").Add("B", "<i>")));

    [Fact]
    public void EveryStyleOfTheGameHasALookOnPaperAndInTheDark()
    {
        using var game = new TextGame();
        foreach (var style in Enum.GetValues<TextStyle>().Where(x => x != TextStyle.None))
        {
            Assert.NotNull(TextStyleSheet.OnPaper.Find(style.ToString()));
            Assert.NotNull(TextStyleSheet.OnDark.Find(style.ToString()));
        }
    }
}
