/*
 * Checks where the layout puts furigana, the small readings above kanji, and how it closes up
 * Japanese punctuation. Sample.Furigana turns word[reading] into markup in which the reading's
 * characters follow their kanji, and the tests index Characters by that order. Where a reading
 * should take no room of its own, a layout without it gives the expected positions and sizes.
 */
using Xunit;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

public class FuriganaTests
{
    [Theory]
    [InlineData("駅[えき]", 1)]
    [InlineData("天気[てんき]", 2)]
    [InlineData("図書館[としょかん]", 3)]
    [InlineData("日本大学[にほんだいがく]", 4)]
    public void AReadingIsCentredAndThePenEndsWithItsKanji(string word, int kanji)
    {
        using var text = new TextLayout($"お{Sample.Furigana(word)}で", Sample.Style(40));
        using var plain = new TextLayout($"お{word[..kanji]}で", Sample.Style(40));
        var characters = text.Characters;
        var (first, last) = (characters[1 + kanji], characters[^2]);
        // Full-width characters are 40 wide, so the kanji start at 40, after お, and their middle
        // lies 20 further for each of them: 天気 spans 40 to 120, with its middle at 80.
        Assert.Equal(40 + kanji * 20, (first.Origin.X + last.Origin.X + last.Advance) / 2, .01f);
        Assert.Equal(plain.Characters[^1].Origin.X, characters[^1].Origin.X, .01f);
        Assert.Equal(plain.Size, text.Size);
    }

    [Fact]
    public void WideReadingsPushTheirNeighboursApart()
    {
        using var text = new TextLayout(Sample.Furigana("承[うけたまわ]志[こころざし]"), Sample.Style(40));
        var characters = text.Characters;
        // 承 is character 0 and its five kana are 1 to 5; 志 is 6, so the second reading begins at
        // 7.
        var firstEnd = characters[5].Origin.X + characters[5].Advance;
        Assert.True(firstEnd <= characters[7].Origin.X + .01f, "the readings overlap");
    }

    /// <summary>Nothing stands above a comma or a bracket: the reading may reach over it.</summary>
    [Theory]
    [InlineData("「承[うけたま]、")]
    [InlineData("い、承[うけたま]」と")]
    [InlineData("「<nobr>承[うけたま]</nobr><size=0%> </size>、")]
    public void WideReadingsLeaveNoGapBesideMarks(string markup)
    {
        using var text = new TextLayout(Sample.Furigana(markup), Sample.Style(40));
        using var plain = new TextLayout(markup.Replace("[うけたま]", ""), Sample.Style(40));
        Assert.Equal(plain.Size.X, text.Size.X, .01f);
    }

    /// <summary>
    /// Widths count in characters. Two marks side by side lose half a character: 「『あ』」 has five
    /// characters and two such pairs, which gives 4. The lone comma in あ、い keeps its full width.
    /// </summary>
    [Theory]
    [InlineData("「『あ』」", 4)]
    [InlineData("あ。」い", 3.5f)]
    [InlineData("あ、「い", 3.5f)]
    [InlineData("あ」「い」", 4.5f)]
    [InlineData("あ、い", 3)]
    public void TwoMarksInARowStandAsOne(string markup, float width)
    {
        using var text = new TextLayout(markup, Sample.Style(40));
        Assert.Equal(width * 40, text.Size.X, .01f);
    }

    [Fact]
    public void ReadingsKeepClearOfALineAboveThem()
    {
        using var text = new TextLayout(Sample.Furigana("<u width=5>ゆめ</u><br>上[うえ]"), Sample.Style(40));
        var (underlined, reading) = (text.Characters[0], text.Characters[^2]);
        Assert.Equal('う', reading.Character);
        // Y grows upwards, so the top of the reading has to stay below the line drawn under ゆめ.
        Assert.True(reading.Origin.Y + .88f * reading.PointSize < underlined.Origin.Y - .26f * 40 - 5, $"{reading} below {underlined}");
    }

    [Fact]
    public void AWordStaysWithItsReadingOnOneLine()
    {
        var markup = Sample.Furigana("あの図書館[としょかん]へ行[い]く");
        for (var width = 130; width < 400; width += 7)
        {
            using var text = new TextLayout(markup, Sample.Style(40), width);
            // Characters 2 to 9 are the three kanji and the five kana of their reading.
            Assert.Single(text.Characters[2..10].ToArray().Select(c => c.Line).Distinct());
        }
    }
}
