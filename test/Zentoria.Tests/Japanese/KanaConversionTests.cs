using Xunit;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Japanese;

public class KanaConversionTests
{
    readonly KanaTools tools = new();

    [Theory]
    [InlineData("", "")]
    [InlineData("konnichiha", "こんにちは")]
    [InlineData("onna", "おんな")]
    [InlineData("kanji", "かんじ")]
    [InlineData("nnya", "んにゃ")]
    [InlineData("hon", "ほn")]
    [InlineData("nn", "ん")]
    [InlineData("nk", "nk")]
    [InlineData("kan'i", "かn'い")]
    [InlineData("kitte", "きって")]
    [InlineData("cchi", "っち")]
    [InlineData("hh", "っh")]
    [InlineData("matcha", "まtちゃ")]
    [InlineData("ltsuxtsu", "っっ")]
    [InlineData("lts", "lts")]
    [InlineData("a,b.c-d", "あ、b。cーd")]
    [InlineData("wi whi", "うぃ うぃ")]
    [InlineData("KKA", "ッか")]
    [InlineData("カタカkka", "カタカッか")]
    [InlineData("漢字kana", "漢字かな")]
    public void RomajiBecomesKana(string romaji, string kana) => Assert.Equal(kana, tools.RomajiToKana(romaji, ignoreCase: true));

    [Theory]
    [InlineData("いす", "i su")]
    [InlineData("がっこう", "ga kko u")]
    [InlineData("コーヒー", "ko - hi -")]
    [InlineData("きんえん", "ki n' e n")]
    public void EachKanaHasItsLetters(string reading, string letters) => Assert.Equal(letters, reading.GetLettersToType());

    [Fact]
    public void WhoeverTypesTheLettersOfAWordHasWrittenIt() => Assert.Empty(
        from word in WordTable.Words
        where word.Reading.IsKana()
        let typed = word.Reading.GetLettersToType().Replace(" ", "")
        let written = TestInputValidationUtils.InputSafePostProcess(new KanaWriter().Write(typed, word.Reading[0].IsKatakana()), charLimit: 0)
        where written != word.Reading
        select $"{word.Reading}: {typed}, {written}");

    [Theory]
    [InlineData("KITTE", "キッテ")]
    [InlineData("Tokyo", "トきょ")]
    [InlineData("NKA", "ンカ")]
    [InlineData("nKA", "んカ")]
    [InlineData("XTU", "ッ")]
    public void CapitalsBecomeKatakana(string romaji, string kana) => Assert.Equal(kana, tools.RomajiToKana(romaji, ignoreCase: false));

    [Fact]
    public void ModesChangeSingleRules()
    {
        Assert.Equal("かんい", new KanaTools(imeMode: true).RomajiToHiragana("kan'i"));
        Assert.Equal("ゐゑうぃ", new KanaTools(useObsoleteKana: true).RomajiToHiragana("wiwewhi"));
    }

    [Theory]
    [InlineData("きって", "kitte")]
    [InlineData("まっちゃ", "maccha")]
    [InlineData("しんあい", "shin'ai")]
    [InlineData("ほんや", "hon'ya")]
    [InlineData("あっっ", "a")]
    [InlineData("っっか", "kka")]
    [InlineData("ヴァイオリン", "vaiorin")]
    [InlineData("ベッド", "beddo")]
    [InlineData("コーヒー", "koーhiー")]
    [InlineData("漢字かな", "漢字kana")]
    [InlineData("abc", "abc")]
    [InlineData("ぢ", "di")]
    public void KanaBecomeRomaji(string kana, string romaji) => Assert.Equal(romaji, tools.HiraganaToRomaji(kana));

    [Theory]
    [InlineData("カタカナー", "かたかなー", "カタカナー")]
    [InlineData("ひらがな", "ひらがな", "ヒラガナ")]
    [InlineData("neko", "ねこ", "ネコ")]
    [InlineData("まぜガキ", "まぜガキ", "まぜガキ")]
    public void ScriptsChangeOnlyInUnmixedText(string text, string hiragana, string katakana)
    {
        Assert.Equal(hiragana, tools.ToHiragana(text));
        Assert.Equal(katakana, tools.ToKatakana(text));
    }

    [Fact]
    public void ScriptsAreTold()
    {
        Assert.True(tools.IsRomaji("") && tools.IsRomaji("漢字1") && !tools.IsRomaji("かa"));
        Assert.True(tools.IsKatakana("ー") && !tools.IsKatakana("・"));
        Assert.True(tools.IsHiragana("ゔ") && tools.IsKana("かナ") && !tools.IsKana("かn"));
    }

    [Fact]
    public void EveryTaughtWordCanBeTypedKeyByKey() => Assert.All(WordTable.Words, word =>
    {
        var reading = KanaTools.KatakanaToHiragana(word.Reading);
        var keys = reading.Replace("ん", "nn").GetRomanji().Replace('ー', '-');
        Assert.Equal(reading, keys.Aggregate("", (text, key) => tools.OnTheFlyToKana(text + key, hiragana: true, katakana: false)));
    });

    [Theory]
    [InlineData("neko", "ねこ")]
    [InlineData("ｎｅｋｏ", "ねこ")]
    [InlineData("ねｋ", "ねk")]
    public void LettersOfEveryBreadthBecomeKana(string typed, string shown) => Assert.Equal(shown, new InputFieldRomajiToKanaConverter().ConvertInput(typed));
}
