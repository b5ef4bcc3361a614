using Xunit;
using Zentoria.Dictionary.Statistics;
using Zentoria.Interface.Charts;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Dictionary;

public sealed class WordStatisticsTests : IDisposable
{
    const string sea = "K00005", mountain = "K00006";

    readonly DictionaryGame game = new();

    public WordStatisticsTests()
    {
        game.Reviews.Load(DictionaryGame.Slot);
        game.Reviews.AddNewWord(sea, save: false);
        game.Reviews.AddNewWord(mountain, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
        game.Reviews.NotifySuccess(mountain, isSuccess: false, save: false);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheTableHasARowForEachLearntWord()
    {
        var rows = WordStatsCSVGenerationUtils.GenerateWordStatsCSV(game.Reviews, game.Words).TrimEnd().Split(Environment.NewLine);
        Assert.Equal("word;altDef;unlocked;lastReview;mastery;isDifficult;isMastered;nReviews;nMistakes", rows[0]);
        Assert.Equal(3, rows.Length);
        Assert.StartsWith("海;sea;", rows[1]);
        Assert.EndsWith(";2024-05-05;;0.00;False;False;0;0", rows[1]);
        Assert.Contains(";2024-05-05;2024-05-05;", rows[2]);
        Assert.EndsWith(";1;1", rows[2]);
    }

    [Fact]
    public void AMeaningThatHoldsASeparatorStaysInItsCell()
    {
        const string from = "K00219";
        game.Reviews.AddNewWord(from, save: false);
        Assert.StartsWith("から;\"from; because\";2024-05-05;",
            WordStatsCSVGenerationUtils.GenerateWordStatsCSVRow(game.Reviews.Get(from)!, game.Words.Get(from)!));
    }

    [Fact]
    public void TheTableTellsThePlayersDays()
    {
        game.Clock.TimeZone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(-8), "far", "far");
        game.Clock.Now = new DateTimeOffset(2024, 5, 7, 5, 0, 0, TimeSpan.Zero);
        game.Reviews.NotifySuccess(sea, isSuccess: true, save: false);
        Assert.Contains(";2024-05-06;", WordStatsCSVGenerationUtils.GenerateWordStatsCSVRow(game.Reviews.Get(sea)!, game.Words.Get(sea)!));
    }

    [Fact]
    public void EveryWordIsInOneSlice()
    {
        var view = new JapaneseMasteryGeneralGraphView().With("wordsWithDueDate", game.Reviews).With("wordDictionary", game.Words);
        var slices = view.GetData();
        Assert.Equal(game.Words.GetUnlockableWordCount(), slices.Sum());
        Assert.Equal((1, 1), (slices[1], slices[4]));
        foreach (var word in game.Words.GetValues().Where(static x => !x.IsNotInLesson).SkipLast(1)) game.Reviews.AddNewWord(word.Key, save: false);
        Assert.Equal(1, view.GetData()[^1]);
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(0, 1)]
    [InlineData(3, 4)]
    public void ALineGoesToItsPlace(int index, int count)
    {
        var axis = new Axis();
        axis.HLine(5, default, 1, index, "");
        Assert.Equal(count, axis.DrawnSeries.Count);
        Assert.NotNull(axis.DrawnSeries[^1]);
        axis.HLine(6, default, 1, count - 1, "");
        Assert.Equal(count, axis.DrawnSeries.Count);
    }
}
