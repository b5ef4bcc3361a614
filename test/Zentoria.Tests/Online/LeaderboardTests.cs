using R3;
using Xunit;
using Zentoria.Online.Leaderboards;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Online;

public sealed class LeaderboardTests : IDisposable
{
    readonly DictionaryGame game = new();

    public void Dispose() => game.Dispose();

    static LeaderboardData Board(bool isHigherScoreBest, string key = "board") =>
        new LeaderboardData().With("key", key).With("isHigherScoreBest", isHigherScoreBest);

    BackEndLeaderboardSaveDataHolder Scores => Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings");

    [Theory]
    [InlineData(true, new[] { 120, 90, 120, 150 }, "120 150")]
    [InlineData(false, new[] { 90, 100, 90, 80 }, "90 80")]
    [InlineData(true, new[] { 0, 5, 0 }, "0 5")]
    public void OnlyABetterScoreIsKeptAndOutlastsTheGame(bool isHigherScoreBest, int[] reached, string kept)
    {
        Scores.Load(DictionaryGame.Slot);
        var board = Board(isHigherScoreBest);
        var told = new List<int>();
        using var following = Scores.OnScoreUpdated.Subscribe(x => told.Add(x.Score));
        foreach (var score in reached) Scores.UpdateScore(board, score);
        Assert.Equal(kept, string.Join(' ', told));

        Scores.Load(DictionaryGame.Slot);
        Assert.Equal((told[^1], true), (Scores.GetScore(board), Scores.IsScoreDirty(board)));
        Scores.MarkLeaderboardScoreAsDirty(board, dirty: false);
        Scores.Load(DictionaryGame.Slot);
        Assert.Equal((told[^1], false), (Scores.GetScore(board), Scores.IsScoreDirty(board)));
    }

    [Theory]
    [InlineData(-5, "00:00")]
    [InlineData(75, "01:15")]
    [InlineData(5939, "98:59")]
    [InlineData(5940, "01:39:00")]
    [InlineData(360061, "100:01:01")]
    public void LongTimesAreWrittenWithHours(int seconds, string text) => Assert.Equal(text, LeaderboardData.FormatTimeInSecScore(seconds));
}
