using Xunit;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Japanese;

public class JapaneseTextModelTests
{
    [Theory]
    [InlineData("し", "shi/si")]
    [InlineData("ぢ", "di/ji")]
    [InlineData("ん", "n/nn")]
    [InlineData("カ", "ka")]
    [InlineData("きゃ", "kya")]
    [InlineData("ヮ", "wa")]
    [InlineData("ゔ", "")]
    public void KanaShowTheirSpellings(string kana, string romaji) => Assert.Equal(romaji, new Kana(kana).GetRomanjiText());

    [Fact]
    public void KanaKnowTheirMarks()
    {
        Assert.True(Kana.FromString('が').HasFirstDakuten);
        Assert.True(Kana.FromString('ぱ') is { HasSecondDakuten: true, HasFirstDakuten: false });
        Assert.True(Kana.FromString("ぎゃ") is { IsComposedKana: true, HasFirstDakuten: false });
        Assert.Equal((4, 0), (Kana.FromString('た').GetStrokes(), Kana.FromString('ッ').GetStrokes()));
        Assert.Equal<JapaneseCharacter>(new Kanji('日'), new Kana("日"));
    }

    [Theory]
    [InlineData("きょうと", "きょ う と")]
    [InlineData("東京", "東 京")]
    [InlineData("ゃあ", "ゃ あ")]
    [InlineData("[猫]", "猫")]
    [InlineData("きって", "き っ て")]
    public void WordsFallIntoCharacters(string word, string characters) =>
        Assert.Equal(characters, string.Join(' ', word.GetJapaneseCharacters()));

    [Fact]
    public void WordsListTheirKanaAndKanji()
    {
        Assert.Equal(["き", "ょ", "きょ", "う"], "きょうき".GetUniqueKanaInsideString());
        Assert.Equal(['日', '曜'], "日曜日は、".GetUniqueKanjiInsideString());
    }

    [Fact]
    public void WordsAreReadByTheirFurigana()
    {
        var food = new JapaneseWord("食べ物", "食[た]べ物[もの]", null);
        Assert.Equal(("たべもの", "", "tabemono"), (food.Reading, food.SecondaryReading, food.Romanji));
        Assert.True(food is { HasKanji: true, IsFullKanjiWord: false, IsKatakanaWord: false });
        Assert.Equal("食べ物", food.ToDisplayString(false, false));

        IReading home = new JapaneseWord("家", "家[いえ]", "家[うち]");
        Assert.Equal(["いえ", "うち"], home.GetReadings());
        Assert.True(new JapaneseWord("今日", "", null) is { Reading: "今日", HasKanji: false });
        Assert.False(new JapaneseWord("", "", null).IsKatakanaWord);
    }

    [Fact]
    public void ParticlesSoundDifferently()
    {
        Assert.True(WordPronunciationExceptions.IsHaException("これではない"));
        Assert.False(WordPronunciationExceptions.IsHaException("はな"));
        Assert.True(WordPronunciationExceptions.IsHeException("へ"));
        Assert.False(WordPronunciationExceptions.IsHeException("へや"));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData(" ", true)]
    [InlineData("、", true)]
    [InlineData("か", false)]
    public void PunctuationIncludesBlanks(string text, bool expected) => Assert.Equal(expected, text.IsJapanesePunctuation());
}
