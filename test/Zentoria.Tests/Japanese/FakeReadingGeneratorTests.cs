/*
 * Holds the generator of wrong readings to its rules: how many it returns, which kana may stand in
 * and which spellings are impossible. The app is prepared with a fixed seed before each test, so
 * choices drawn from its random numbers repeat from run to run.
 */
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Readings;

namespace Zentoria.Tests.Japanese;

public sealed class FakeReadingGeneratorTests : IDisposable
{
    readonly App app = new();

    public FakeReadingGeneratorTests() => app.PrepareForTest(seed: 5);

    public void Dispose() => app.Dispose();

    [Fact]
    public void EveryTaughtKanjiWordGetsWrongReadings()
    {
        var words = WordTable.Words.Where(static x => x.HasKanji).ToList();
        Assert.All(words, word =>
        {
            var readings = FakeReadingGenerator.GetSimilarFakeReadings(word.Furigana!, word.Reading, 6, null, includeWordReadingInResult: true);
            // The six include the right reading, which comes last.
            Assert.Equal(6, readings.Distinct().Count());
            Assert.Equal(word.Reading, readings[^1]);
            Assert.All(readings, x => Assert.Equal(word.Reading.IsFullKatakana(), x.IsFullKatakana()));
            // No reading may begin with a small kana, ん or ー, put a small ゃ, ゅ or ょ after a kana
            // outside the i row, place っ before a vowel or at the end, or contain を.
            Assert.All(readings, static x => Assert.DoesNotMatch("^[んンーっッゃゅょャュョ]|[あうえおかくこすせそたつとなのはふまもらるろ][ゃゅょ]|っ([あいうえおなにのまもらりる]|$)|を", x));
        });
    }

    [Fact]
    public void OneKanaIsMistakenForOneThatLooksLikeIt() =>
        Assert.Equal(["ぬ"], FakeReadingGenerator.GetSimilarFakeReadings("目[め]", "め", 1, null, false));

    [Fact]
    public void KanjiReadingsChangePlacesAroundTheKana()
    {
        var readings = FakeReadingGenerator.GetSimilarFakeReadings("食[た]べ物[もの]", "たべもの", 9, null, false);
        // た and もの change places while べ stays between them.
        Assert.Contains("ものべた", readings);
        Assert.All(readings, static x => Assert.Contains('べ', x));
    }

    [Fact]
    public void OnlyKnownKanaStandIn()
    {
        IReadOnlySet<char> known = "たべもぬナ".ToHashSet();
        var readings = FakeReadingGenerator.GetSimilarFakeReadings("食[た]べる", "たべる", 10, known, false);
        // Ten are asked for and three exist: only た has a kanji above it, and it can become ぬ, べ
        // or も. The katakana ナ is known but does not appear.
        Assert.Equal(["ぬべる", "べべる", "もべる"], readings.Order());
    }

    [Theory]
    [InlineData("おおきい", "おきい おうきい")]
    [InlineData("がっこう", "がこう がっこ がっこお")]
    [InlineData("せんせい", "せんせ")]
    [InlineData("うみ", "")]
    public void SoundsAreMistakenInLength(string reading, string slips) => Assert.Equal(slips, string.Join(' ', FakeReadingGenerator.GetLengthSlips(reading)));

    /// <summary>
    /// Four are asked for, but no wrong reading can be made, so the list holds the right one alone
    /// instead of being filled up.
    /// </summary>
    [Theory]
    [InlineData("食[た]べる", "たべる", "た")]
    [InlineData("", "さくら", "")]
    [InlineData("さくら/さく", "さくら/さく", "")]
    public void TheListStaysShortWhenNothingElseIsPossible(string furigana, string reading, string known) =>
        Assert.Equal([reading], FakeReadingGenerator.GetSimilarFakeReadings(furigana, reading, 4, known.ToHashSet(), true));
}
