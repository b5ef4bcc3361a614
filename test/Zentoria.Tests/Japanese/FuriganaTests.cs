/*
 * Checks the notation that writes a reading in brackets behind its kanji, as in 目[め]: hiding it,
 * taking the reading out, splitting it into parts and turning it into markup that sets small kana
 * above. The table of taught words is run through these steps, and a few chosen words pin down
 * exact results. One test lays the markup out with a real font, because only there can gaps and
 * overlaps be measured.
 */
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Text;
using Zentoria.Japanese.Furigana;

namespace Zentoria.Tests.Japanese;

public class FuriganaTests
{
    [Fact]
    public void EveryTaughtWordIsReadInKanaAndFallsIntoParts() => Assert.All(WordTable.Words, word =>
    {
        foreach (var furigana in new[] { word.Furigana, word.Furigana2 }.Where(static x => x!.Contains('[')))
        {
            // Hiding, splitting and formatting must each lead back to the same written word, so no
            // character is lost on the way.
            Assert.Equal(word.Word, FuriganaUtils.HideFurigana(furigana!));
            var parts = FuriganaUtils.SplitIntoReadings(furigana!);
            Assert.Equal(word.Word, string.Concat(parts.Select(static x => x.Text)));
            Assert.Equal(word.Word, FuriganaUtils.HideFormattedFurigana(FuriganaUtils.FormatAllFurigana(furigana!, true)));
        }
        Assert.Matches(@"^[\p{IsHiragana}\p{IsKatakana}/、。！？…]+$", word.Reading);
    });

    /// <summary>
    /// Kana stand for themselves, while kanji without brackets add nothing, which is why 漢/字 leaves
    /// only the slash. In ドイツ語 the whole reading turns to katakana, but the part keeps ご as
    /// written.
    /// </summary>
    [Theory]
    [InlineData("食[た]べ物[もの]", "たべもの", "食:た べ:べ 物:もの")]
    [InlineData("お茶[ちゃ]", "おちゃ", "お:お 茶:ちゃ")]
    [InlineData("ドイツ語[ご]", "ドイツゴ", "ドイツ:ドイツ 語:ご")]
    [InlineData("さくら", "さくら", "さくら:さくら")]
    [InlineData("漢/字", "/", "/:/")]
    [InlineData("", "", "")]
    public void ReadingsAreTakenFromTheNotation(string furigana, string reading, string parts)
    {
        Assert.Equal(reading, FuriganaUtils.ExtractReading(furigana));
        Assert.Equal(parts, string.Join(' ', FuriganaUtils.SplitIntoReadings(furigana).Select(static x => $"{x.Text}:{x.Reading}")));
    }

    /// <summary>
    /// The first space goes back over the kanji and the second brings the line to where it
    /// continues. Their sum follows the number of kanji: 1 - .73 = .27, 2 - 1.44 = .56, 3 - 1.69 =
    /// 1.31, and with no kanji 0 - .73 = -.73.
    /// </summary>
    [Theory]
    [InlineData("目[め]", "目<space=-0.73em><voffset=1em><size=45%>め</size></voffset><space=0.27em>")]
    [InlineData("大人[おと]", "大人<space=-1.44em><voffset=1em><size=45%>おと</size></voffset><space=0.56em>")]
    [InlineData("図書館[としょかん]", "図書館<space=-1.69em><voffset=1em><size=45%>としょかん</size></voffset><space=1.31em>")]
    [InlineData("[め]", "<space=-0.73em><voffset=1em><size=45%>め</size></voffset><space=-0.73em>")]
    [InlineData("さくら", "さくら")]
    public void ReadingsStandAboveTheirKanji(string furigana, string markup) => Assert.Equal(markup, FuriganaUtils.FormatAllFurigana(furigana, true));

    /// <summary>Readings that are wider than their kanji move together, and none of them lies on another.</summary>
    [Fact]
    public void NoWordIsTornByItsReadings()
    {
        // The fonts need a prepared app before a text can be laid out.
        using var app = new App();
        app.PrepareForTest();
        var style = new TextStyle { Font = Fonts.Instance.Game, Size = 40 };
        var faults = new List<string>();
        foreach (var word in WordTable.Words.Where(static x => x.HasKanji).Select(static x => x.Furigana!).Append("四[よん]十[じゅう]年[ねん]")
            .Append("運[うん]転[てん]免[めん]許[きょ]証[しょう]"))
        {
            using var text = new TextLayout(FuriganaUtils.FormatAllFurigana(word, true), style);
            var characters = text.Characters.ToArray();
            // The size separates the two rows: the word keeps 40 and its readings are smaller.
            // Characters of size 0 belong to neither.
            var below = characters.Where(static x => x.PointSize == 40).ToArray();
            var above = characters.Where(static x => x.PointSize is > 0 and < 40).ToArray();
            // The gap is the distance between two origins less the advance of the first. It counts
            // only between two characters beyond the kana, so a space before or after kana is
            // allowed; .01 absorbs rounding.
            if (below.Zip(below.Skip(1))
                .Any(static x => x is { First.Character: > 'ヿ', Second.Character: > 'ヿ' } && x.Second.Origin.X - x.First.Origin.X - x.First.Advance > .01f))
                faults.Add(word + " is torn");
            // The same measure on the upper row, where a negative gap means that a reading begins
            // before the previous one has ended.
            if (above.Zip(above.Skip(1)).Any(static x => x.Second.Origin.X - x.First.Origin.X - x.First.Advance < -.01f))
                faults.Add(word + " has readings that meet");
        }
        Assert.True(faults.Count == 0, $"{faults.Count}: {string.Join(", ", faults)}");
    }

    /// <summary>
    /// Both words are read きょう but differ in length, so each needs spaces of its own. Formatting
    /// the sentence must equal formatting its pieces.
    /// </summary>
    [Fact]
    public void EqualReadingsEachStandAboveTheirOwnKanji() => Assert.Equal(
        FuriganaUtils.FormatAllFurigana("今日[きょう]", true) + "の" + FuriganaUtils.FormatAllFurigana("京[きょう]", true),
        FuriganaUtils.FormatAllFurigana("今日[きょう]の京[きょう]", true));

    /// <summary>
    /// A regular form takes the reading of its kanji from the infinitive: 食[た]べる gives 食[た]べます. An
    /// exception brings its own, since 来 changes from く to き, and an empty base leaves the form as
    /// it is.
    /// </summary>
    [Theory]
    [InlineData("食べます", "食[た]べる", "食べる", false, "食[た]べます")]
    [InlineData("します", "", "する", false, "します")]
    [InlineData("来[き]ます", "来[く]る", "来る", true, "来[き]ます")]
    [InlineData("来る", "来[く]る", "来る", true, "来[く]る")]
    public void ConjugatedFormsKeepTheirFurigana(string form, string baseFurigana, string infinitive, bool isException, string furigana)
    {
        var word = FuriganaUtils.GetJapaneseWord(form, baseFurigana, infinitive, isException);
        Assert.Equal((FuriganaUtils.HideFurigana(form), furigana), (word.Word, word.Furigana));
    }
}
