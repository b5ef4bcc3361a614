using System.Diagnostics;
using Xunit;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Questions;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Exams;

/// <summary>Runs by itself, since other tests would take its processor.</summary>
[CollectionDefinition(nameof(GenerationTimeTests), DisableParallelization = true)]
[Collection(nameof(GenerationTimeTests))]
public sealed class GenerationTimeTests
{
    [Fact]
    public void ATestIsMadeWithinTwoFrames()
    {
        using var exam = new ExamGame();
        var all = exam.MaterialAt(99, 99);
        var config = new BattleTestConfigData().With("questionTypes", Enum.GetValues<TestQuestionType>().Aggregate(static (x, y) => x | y));
        var words = all.Words.Where((_, i) => i % 40 == 0).ToArray();
        var best = double.MaxValue;
        for (var run = 0; run < 200 && best > 33; run++)
        {
            var watch = Stopwatch.StartNew();
            Assert.InRange(new BattleTest(words, config, all).TotalQuestions, words.Length - 3, words.Length);
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds);
        }
        Assert.True(best <= 33, $"A test of {words.Length} questions took {best:0.0} ms.");
    }
}
