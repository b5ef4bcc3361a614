using Xunit;
using Zentoria.Exams.Battles.Views;
using Zentoria.Exams.Views.Typing;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Exams;

/// <summary>The few keys on which an answer in kana is typed.</summary>
public sealed class AnswerKeysTests : IDisposable
{
    readonly ExamGame exam = new();

    public void Dispose() => exam.Dispose();

    [Fact]
    public void KanaThatLookAlikeLeadAstrayFirstAndThoseOfTheOtherScriptNever()
    {
        HashSet<char> known = [.. "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわをんがぎっゃヘアカコメモヤラリー"];
        for (var i = 0; i < 20; i++)
        {
            var few = VirtualKanaKeyboardKeysInitialiser.GetOptionalKeys("れお", known, 2);
            Assert.All(few, static x => Assert.Contains(x, "わねはあむ"));
            var all = VirtualKanaKeyboardKeysInitialiser.GetOptionalKeys("へや", known, 99);
            Assert.Equal(all.Length, all.Distinct().Count());
            Assert.DoesNotContain(all, x => "へやっゃ".Contains(x) || x.IsKatakana());
            Assert.All(VirtualKanaKeyboardKeysInitialiser.GetOptionalKeys("ヤモリ", known, 99), static x => Assert.Contains(x, "ヘアカコメラー"));
            Assert.DoesNotContain('ヘ', VirtualKanaKeyboardKeysInitialiser.GetOptionalKeys("ラへ", known, 99));
        }
    }

    [Theory]
    [InlineData(0, 3, 1)]
    [InlineData(1, 4, 2)]
    [InlineData(1, 12, 4)]
    [InlineData(1, 99, 6)]
    [InlineData(2, 14, 9)]
    [InlineData(2, 15, 99)]
    [InlineData(3, 1, 99)]
    public void FurtherOnMoreKeysLeadAstray(int prefecture, int group, int keys) =>
        Assert.Equal(keys, BattleVirtualKanaKeyboardKeysInitialiser.GetAdditionalWords(BattleVirtualKanaKeyboardKeysInitialiser.GetWeight(prefecture, group)));
}
