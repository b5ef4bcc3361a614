using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Statistics;

namespace Zentoria.Tests.Dictionary;

/// <summary>What teachers advise, and what the screen of the daily review says, are true.</summary>
public sealed class PaceTests : IDisposable
{
    readonly DictionaryGame game = new();

    public PaceTests() => game.Reviews.Load(DictionaryGame.Slot);

    static LearningPace Pace => Asset<LearningPace>("dictionary/pace");

    public void Dispose() => game.Dispose();

    /// <param name="learnt">Words of an earlier day.</param>
    /// <param name="answered">How many of them were asked since.</param>
    /// <param name="today">Words of today.</param>
    /// <param name="known">Words of today that the player brought along.</param>
    [Theory]
    [InlineData(0, 0, 0, PaceAdvice.GoOn, true)]
    [InlineData(0, 0, 60, PaceAdvice.GoOn, true)]
    [InlineData(0, 0, 80, PaceAdvice.EnoughForToday, true)]
    [InlineData(0, 0, 60, PaceAdvice.GoOn, true, 1)]
    [InlineData(17, 0, 0, PaceAdvice.GoOn, true)]
    [InlineData(60, 0, 0, PaceAdvice.OldWordsFirst, false)]
    [InlineData(60, 45, 0, PaceAdvice.GoOn, true)]
    [InlineData(60, 45, 20, PaceAdvice.EnoughForToday, true)]
    [InlineData(140, 65, 0, PaceAdvice.EnoughForToday, true)]
    [InlineData(125, 0, 5, PaceAdvice.GoOn, false)]
    public void TeachersKnowHowMuchAHeadHolds(int learnt, int answered, int today, PaceAdvice advice, bool isEnough, int known = 0)
    {
        Learn(learnt);
        game.Clock.Now += TimeSpan.FromDays(2);
        foreach (var word in game.Reviews.GetAll().Take(answered).ToArray()) game.Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        Learn(today);
        foreach (var key in NextWords(known)) game.Reviews.AddKnownWord(key, save: false);
        Assert.Equal((advice, isEnough), (Pace.Advice, Pace.IsEnough));
    }

    [Fact]
    public void WordsWithoutRootsAreLeftToGrow()
    {
        Learn(160);
        foreach (var word in game.Reviews.GetAll().ToArray()) game.Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        game.Clock.Now += TimeSpan.FromHours(20);
        Assert.Equal(PaceAdvice.LetThemGrow, Pace.Advice);
    }

    /// <summary>Nobody finds 149 words due an hour after learning them.</summary>
    /// <param name="known">Words that the player brought along take no room.</param>
    [Theory]
    [InlineData(12, 0, 12)]
    [InlineData(149, 0, 20)]
    [InlineData(149, 15, 5)]
    [InlineData(149, 20, 0)]
    [InlineData(12, 0, 12, 20)]
    public void TodaysReviewHoldsNoMoreThanADay(int learnt, int asked, int due, int known = 0)
    {
        Learn(learnt);
        foreach (var key in NextWords(known)) game.Reviews.AddKnownWord(key, save: false);
        game.Clock.Now += TimeSpan.FromHours(1);
        foreach (var word in game.Reviews.GetAll().Take(asked).ToArray()) game.Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        Assert.Equal((due, learnt - asked), (game.Reviews.GetWordsToReviewTodayTotalCount(), Pace.WaitingCount));
    }

    [Fact]
    public void AWordThatThePlayerBroughtAlongComesBackInTwoWeeks()
    {
        game.Reviews.AddKnownWord("K00005", save: true);
        game.Reviews.Load(DictionaryGame.Slot);
        game.Clock.Now += TimeSpan.FromDays(15);
        Assert.Equal((0, 0, 0), (Pace.WaitingCount, game.Reviews.GetNewWordsLearntTodayCount(), game.Reviews.GetReviewsTodayCount()));
        Assert.True(game.Reviews.IsMastered("K00005"));
        // Nobody has asked it yet.
        Assert.EndsWith("True;0;0", WordStatsCSVGenerationUtils.GenerateWordStatsCSVRow(game.Reviews.Get("K00005")!, game.Words.Get("K00005")!));
        game.Clock.Now += TimeSpan.FromDays(2);
        Assert.Equal(1, Pace.WaitingCount);
    }

    void Learn(int count)
    {
        foreach (var key in NextWords(count)) game.Reviews.AddNewWord(key, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
    }

    string[] NextWords(int count) => [.. Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>().SelectMany(game.Words.GetWordsFromLesson)
        .Select(static x => x.Key).Where(x => !game.Reviews.IsUnlocked(x)).Distinct().Take(count)];
}
