using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Core;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Exams;

public sealed class LanguageTestTests : IDisposable
{
    readonly App app = new();

    public LanguageTestTests() => app.PrepareForTest();

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 3)]
    public void AQuestionComesBackUntilItIsAnsweredOrGivenUp(int retries, int wrongAnswersToFinish)
    {
        var test = new SimpleTest(retries, new SimpleQuestion());
        for (var i = 0; i < wrongAnswersToFinish; i++)
        {
            Assert.Same(test.GetQuestion(0), test.NextQuestion());
            Assert.False(test.AnswerCurrentQuestion("yama"));
        }
        Assert.True(test.AreAllQuestionsAnswered());
        Assert.Null(test.NextQuestion());
        Assert.False(test.AnswerCurrentQuestion("umi"));
        Assert.Equal(wrongAnswersToFinish, test.GetWrongAnswersCount());
    }

    [Fact]
    public void NoQuestionIsAskedTwiceInARowWhileOthersAreOpen()
    {
        var test = new SimpleTest(1000, new SimpleQuestion(), new SimpleQuestion(), new SimpleQuestion());
        var asked = new HashSet<TestQuestion>();
        for (var (i, last) = (0, test.NextQuestion()); i < 100; i++)
        {
            var next = test.NextQuestion();
            Assert.NotSame(last, next);
            asked.Add(last = next!);
        }
        Assert.Equal(3, asked.Count);
    }

    [Fact]
    public void AResultCountsAnswersAndRemembersMistakes()
    {
        var (sea, mountain, river) = (new Topic(), new Topic(), new Topic());
        var test = new SimpleTest(2, new SimpleQuestion(sea), new SimpleQuestion(sea), new SimpleQuestion(mountain), new SimpleQuestion(river));
        foreach (var answer in (string[])["", "yama", "umi"]) test.GetQuestion(0)!.AnswerQuestion(answer);
        test.GetQuestion(1)!.AnswerQuestion("umi");
        test.GetQuestion(2)!.AnswerQuestion("umi");

        var result = new LanguageTestResult(test);
        Assert.Equal((4, 5, 3), (result.TotalQuestions, result.AnsweredQuestions, result.CorrectAnswersCount));
        Assert.Equal([sea, mountain], result.AnsweredTopics);
        Assert.Equal([true, false, false, false], new ITestTopic[] { sea, mountain, river, new Topic() }.Select(result.MadeMistakeOn));
        Assert.Null(test.GetQuestion(-1));
        Assert.Null(test.GetQuestion(4));
    }

    [Fact]
    public void AnAnswerIsToldBeforeItCounts()
    {
        var question = new SimpleQuestion();
        var seen = new List<(bool, int)>();
        question.OnQuestionAnswered.Subscribe(x => seen.Add((x, question.TotalAnswerCount)));
        question.AnswerQuestion("umi");
        question.AnswerQuestion("UMI");
        Assert.Equal([(true, 0), (false, 1)], seen);
    }

    [Fact]
    public void EveryReadingOfAWordIsRight()
    {
        var tomorrow = new OpenQuestionAnswer(new JapaneseWord("明日", "明日[あした]", "明日[あす]"));
        Assert.Equal([true, true, false, false, false], new[] { "あした", "あす", "アス", "", null }.Select(tomorrow.IsCorrect));
        Assert.Equal(12, tomorrow.GetStandardDurationSec());
    }

    [Theory]
    [InlineData(120, 30, 0, 1875, 3)]
    [InlineData(200, 30, 0, 1125, 2)]
    [InlineData(290, 30, 0, 825, 1)]
    [InlineData(100, 30, 1, 1350, 2)]
    [InlineData(100, 30, 2, 975, 1)]
    [InlineData(100, 30, 15, 0, 0)]
    [InlineData(100, 0, 0, 0, 0)]
    public void FastAndFlawlessBattlesEarnMost(float duration, int questions, int mistakes, int score, int stars)
    {
        Assert.Equal(score, BattleScoreUtils.GetScoreFromBattle(duration, 300, questions, questions, mistakes));
        Assert.Equal(stars, BattleScoreUtils.GetStarsNumberFromScore(score));
    }
}
