using Xunit;
using Zentoria.Japanese.Tables;

namespace Zentoria.Tests.Japanese;

public class JapaneseConstantsTests
{
    [Fact]
    public void EveryKanaOfTheChartsHasRomajiAndStrokes()
    {
        foreach (var (chart, isHiragana) in new[] { (KanaChartConstants.HiraganaChart, true), (KanaChartConstants.KataKanaChart, false) })
        {
            var kana = chart.Cast<string>().Where(static x => x != "").ToList();
            Assert.Equal(46 + 25 + 36, kana.Distinct().Count());
            Assert.All(kana, x => Assert.NotEqual("", JapaneseConstants.RomanjiDict(isHiragana)[x]));
            Assert.All(kana, x => Assert.True(JapaneseConstants.KanaStrokeDict(isHiragana)[x] > 0));
        }
    }

    [Fact]
    public void AllKanaComeInTheOrderOfTheTables()
    {
        var kana = JapaneseConstants.GetAllKana();
        Assert.Equal(238, kana.Distinct().Count());
        Assert.Equal(("な", "ゖ", "ナ", "ッ"), (kana[0], kana[118], kana[119], kana[^1]));
        Assert.Equal(84, JapaneseConstants.HiranaganaList.Count);
        Assert.Equal(87, JapaneseConstants.KatakanaList.Count);
        Assert.Equal(84, JapaneseConstants.KatakanaToHiraganaDict.Count);
    }

    [Theory]
    [InlineData('つ', false, "フうワウづ")]
    [InlineData('つ', true, "フうワウっづ")]
    [InlineData('ば', false, "は")]
    [InlineData('カ', false, "かガ")]
    [InlineData('ガ', false, "カ")]
    [InlineData('ん', false, "")]
    public void LookAlikesIncludeVoicedForms(char kana, bool withSmall, string expected) =>
        Assert.Equal(expected.Order(), JapaneseConstants.GetRessemblingKana(kana, true, withSmall).Order());

    [Theory]
    [InlineData('ぽ', false, "ぼぽ")]
    [InlineData('ぽ', true, null)]
    [InlineData('ゃ', false, null)]
    [InlineData('イ', false, "ィ")]
    [InlineData('ウ', false, "ヴゥ")]
    public void VoicedFormsComeInTypingOrder(char kana, bool onlyForBase, string? expected) =>
        Assert.Equal(expected?.ToCharArray(), JapaneseConstants.GetRelatedDakutenArray(kana, onlyForBase));

    [Theory]
    [InlineData('ぱ', 'は', 2)]
    [InlineData('っ', 'つ', 1)]
    [InlineData('は', 'は', 0)]
    [InlineData('か', 'は', 0)]
    [InlineData('か', 'ん', 0)]
    public void FormsAreNumberedFromTheirBase(char form, char plain, int index) => Assert.Equal(index, JapaneseConstants.GetDakutenIndex(form, plain));

    [Theory]
    [InlineData('ぱ', 'は')]
    [InlineData('が', 'か')]
    [InlineData('あ', 'あ')]
    [InlineData('ヴ', 'ヴ')]
    public void VoicedKanaHaveABase(char kana, char plain) => Assert.Equal(plain, JapaneseConstants.GetBaseKana(kana));
}
