using R3;
using System.Text;
using Xunit;
using Zentoria.Dictionary.Review;
using Zentoria.Engine.Storage;
using Zentoria.Save.Holders;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Dictionary;

public sealed class ReviewTests : IDisposable
{
    const string sea = "K00005";

    readonly DictionaryGame game = new();

    public ReviewTests() => game.Reviews.Load(DictionaryGame.Slot);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("S", 86400, 1, LearningStatus.Learning)]
    [InlineData("F", 21600, 0, LearningStatus.Learning)]
    [InlineData("SSSSS", 1382400, 5, LearningStatus.Mastered)]
    [InlineData("SSSSSF", 691200, 5, LearningStatus.Mastered)]
    [InlineData("SSF", 86400, 2, LearningStatus.Learning | LearningStatus.Difficult)]
    [InlineData("SSFS", 172800, 2, LearningStatus.Learning)]
    [InlineData("SSSFFF", 43200, 3, LearningStatus.Learning | LearningStatus.Difficult)]
    [InlineData("FFFFFFFFFFFFFFFFSS", 0, 0, LearningStatus.Learning | LearningStatus.Difficult)]
    public void TheDelayFollowsFromTheAnswers(string answers, long delay, int level, LearningStatus status)
    {
        game.Reviews.AddNewWord(sea, save: false);
        foreach (var answer in answers) Review(sea, answer == 'S');
        var word = game.Reviews.Get(sea)!;
        Assert.Equal((delay, level), (word.GetLastHistoryElement().ReviewDelaySec, word.GetMaxedMasteryPoints(isPrevious: false)));
        Assert.Equal(status, word.GetLearntStatus() & ~LearningStatus.ToReview);
    }

    [Fact]
    public void OnlyAWordThatIsDueCanBeReviewed()
    {
        var told = new List<string>();
        using var _ = game.Reviews.OnDueDateChanged.Subscribe(told.Add);
        game.Reviews.AddNewWord(sea, save: false);
        game.Reviews.NotifySuccess(sea, true, save: false);
        Assert.True(game.Reviews.Get(sea)!.IsNew());
        Assert.Equal(LearningStatus.New, game.Reviews.GetLearningStatus(sea));

        Wait(TimeSpan.FromSeconds(1));
        Assert.Equal(LearningStatus.New | LearningStatus.ToReview | LearningStatus.ToReviewToday, game.Reviews.GetLearningStatus(sea));
        game.Reviews.NotifySuccess(sea, true, save: false);
        game.Reviews.NotifySuccess(sea, false, save: false);
        Assert.Equal((1, 0, 1),
            (game.Reviews.Get(sea)!.HistoryCount, game.Reviews.GetMasteryLevel(sea, isPrevious: true), game.Reviews.GetMasteryLevel(sea, isPrevious: false)));
        Assert.False(game.Reviews.Get(sea)!.RecentlyEarntMasteryPoint());
        Wait(TimeSpan.FromDays(1) + TimeSpan.FromSeconds(1));
        Assert.Equal(LearningStatus.Learning | LearningStatus.ToReview, game.Reviews.GetLearningStatus(sea));

        game.Reviews.NotifySuccess("B00001", true, save: true);
        Assert.Equal([sea, sea], told);
        Assert.Equal(1, game.Reviews.Count);
    }

    [Fact]
    public void WordsLieInFilesOfFifty()
    {
        game.Reviews.AddNewWord("K00049", save: false);
        game.Reviews.AddNewWord("K00123", save: false);
        Review("K00123", true);
        game.Reviews.Save();
        Assert.Equal(["D/d_0.data", "D/d_2.data"], SaveStorage.Current.ListFiles(DictionaryGame.Slot, "D").Order());
        var discovered = game.Reviews.Get("K00123")!.DiscoveredDate.Ticks / TimeSpan.TicksPerSecond;
        Assert.Equal($$"""{"W":[{"K":"K00123","I":{{discovered}},"T":[1],"S":[true]}]}""", ReadFile("D/d_2.data"));

        using var next = new DictionaryGame(game.Files);
        next.Clock.Now = game.Clock.Now;
        next.Reviews.Load(DictionaryGame.Slot);
        Assert.Equal(["K00049", "K00123"], next.Reviews.GetWordLearnedKeys());
        Assert.Equal(game.Reviews.Get("K00123")!.GetLastDueDate(), next.Reviews.Get("K00123")!.GetLastDueDate(), TimeSpan.FromSeconds(1));
        next.Reviews.RemoveWord("K00049", save: true);
        Assert.Equal("""{"W":[]}""", ReadFile("D/d_0.data"));
    }

    [Theory]
    [InlineData("no JSON")]
    [InlineData("%")]
    [InlineData("""{"W":[null,{"K":"K00005","I":-5}]}""")]
    public void ADamagedFileCostsNeitherItsWordsNorOthers(string content)
    {
        if (content != "%") Faults.Expect("The reviews in D/d_0.data");
        game.Reviews.AddNewWord("K00060", save: true);
        var damaged = content == "%" ? Encoding.UTF8.GetBytes(content) : Encoding.UTF8.GetBytes(Convert.ToBase64String(Encoding.UTF8.GetBytes(content)));
        SaveStorage.Current.WriteFile(DictionaryGame.Slot, "D/d_0.data", damaged);
        game.Reviews.Load(DictionaryGame.Slot);
        Assert.Equal(content.Contains(sea) ? [sea, "K00060"] : ["K00060"], game.Reviews.GetWordLearnedKeys());
        game.Reviews.AddNewWord("K00006", save: true);
        var copy = Assert.Single(SaveStorage.Current.ListFiles(DictionaryGame.Slot, "D"), static x => x.Contains(".bak."));
        Assert.Equal(damaged, SaveStorage.Current.ReadFile(DictionaryGame.Slot, copy));
    }

    [Fact]
    public void AFullDiskCostsNoWords()
    {
        Faults.Expect(Save.DyingFiles.Error);
        game.Reviews.AddNewWord(sea, save: true);
        var disk = new Save.DyingFiles(game.Files);
        using var next = new DictionaryGame(disk);
        disk.ChangesLeft = 0;
        next.Clock.Now = game.Clock.Now.AddDays(1);
        Assert.True(next.Reviews.Load(DictionaryGame.Slot));
        Assert.Equal([sea], next.Reviews.GetWordLearnedKeys());
    }

    [Fact]
    public void WordsThatTheDiskRefusedAreWrittenOnceItAllows()
    {
        Faults.Expect("the disk is full");
        var files = (MemoryFiles)game.Files;
        SaveFrame.Instance.Begin();
        game.Reviews.AddNewWord(sea, save: true);
        files.WriteError = new IOException("full", 28);
        SaveFrame.Instance.End();
        files.WriteError = null;
        game.Reviews.Unload();
        game.Reviews.Load(DictionaryGame.Slot);
        Assert.Equal([sea], game.Reviews.GetWordLearnedKeys());
    }

    [Fact]
    public void TheWordsOfTheDayAreChosenInTheMorning()
    {
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(2);
        string[] words = ["K00003", "K00004", "K00005", "K00006"];
        foreach (var word in words) game.Reviews.AddNewWord(word, save: false);
        foreach (var (word, answers) in words.Zip(["SS", "FSSF", "S", "S"]))
            foreach (var answer in answers) Review(word, answer == 'S');
        game.Reviews.AddNewWord("K00007", save: false);

        Wait(TimeSpan.FromDays(5));
        game.Reviews.RefreshWordsToReviewTodayIfNeeded();
        Assert.Equal(["K00003", "K00004"], Today());
        Assert.Equal(["K00007", "K00004", "K00003"], game.Reviews.GetWordsByReviewDeadline().Take(3).Select(static x => x.Key));
        Assert.Equal((3, 4), (game.Reviews.GetWordsToReviewTodayTotalCount(), game.Reviews.GetElementsCount(LearningStatus.ToReview, allowOverlap: true) - 1));

        game.Reviews.MarkAdvicePopupAsShown();
        game.Reviews.NotifySuccess("K00004", true, save: true);
        game.Reviews.RefreshWordsToReviewTodayIfNeeded();
        game.Reviews.Load(DictionaryGame.Slot);
        Assert.False(game.Reviews.CanShowRestAdvicePopup());
        Assert.Contains("""
            "K":["K00004","K00003"],"W":true
            """, ReadFile("wdt.data"));

        Wait(TimeSpan.FromDays(1));
        game.Reviews.Load(DictionaryGame.Slot);
        Assert.True(game.Reviews.CanShowRestAdvicePopup());
        Assert.Equal(["K00003", "K00005"], Today());

        // The game may also run on over night.
        game.Reviews.MarkAdvicePopupAsShown();
        Wait(TimeSpan.FromDays(1));
        game.Reviews.RefreshWordsToReviewTodayIfNeeded();
        Assert.True(game.Reviews.CanShowRestAdvicePopup());

        string[] Today() => [.. game.Reviews.GetAll().Where(static x => !x.IsNew() && x.IsElligibleToReviewToday).Select(static x => x.Key)];
    }

    /// <summary>What was left over yesterday must not come on top of today's words.</summary>
    [Fact]
    public void AGameThatRunsOnOverNightHasNoOtherWordsThanOneThatIsStartedInTheMorning()
    {
        foreach (var number in Enumerable.Range(100, 60)) game.Reviews.AddNewWord($"K{number:D5}", save: false);
        foreach (var (i, key) in game.Reviews.GetWordLearnedKeys().Index()) Review(key, i % 4 > 0);
        for (var day = 0; day < 14; day++)
        {
            Wait(TimeSpan.FromDays(1));
            game.Reviews.RefreshWordsToReviewTodayIfNeeded();
            var running = Today();
            game.Reviews.Save();
            game.Reviews.Load(DictionaryGame.Slot);
            Assert.Equal(Today(), running);
            foreach (var (i, key) in running.Take(12).Index()) game.Reviews.NotifySuccess(key, i % 3 > 0, save: false);
        }

        string[] Today() => [.. game.Reviews.GetAll().Where(static x => x.IsElligibleToReviewToday).Select(static x => x.Key).Order()];
    }

    [Fact]
    public void MasteryGrowsOverTheDays()
    {
        Assert.Equal((null, null), game.Reviews.GetTotalMasteryProgress());
        Assert.Equal(DateTime.MinValue, game.Reviews.GetClosestDueDateUtc());
        game.Reviews.AddNewWord(sea, save: false);
        game.Reviews.AddNewWord("K00006", save: false);
        Assert.Equal((null, null), game.Reviews.GetTotalMasteryProgress());
        Assert.Equal(2, game.Reviews.GetNewWordsLearntTodayCount());
        Assert.Equal("海", game.Reviews.GetClosestWordToReview()!.Word);

        for (var i = 0; i < 3; i++) Review(sea, true);
        var (dates, values) = game.Reviews.GetTotalMasteryProgress();
        Assert.Equal(game.Reviews.Get(sea)!.DiscoveredDate.Date.AddDays(-1), dates![0]);
        Assert.Equal([0, 0, 1.2, 2.2, 2.2, 3.2], values!.Select(static x => Math.Round(x, 3)));
        Assert.Equal((3, 0), (game.Reviews.GetTotalMasteryPoints(), game.Reviews.GetNewWordsLearntTodayCount()));
    }

    [Fact]
    public void TodayIsThePlayersDay()
    {
        game.Clock.TimeZone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(9), "far", "far");
        game.Clock.Now = new DateTimeOffset(2024, 5, 5, 14, 30, 0, TimeSpan.Zero);
        game.Reviews.AddNewWord(sea, save: false);
        Assert.Equal(1, game.Reviews.GetNewWordsLearntTodayCount());
        Wait(TimeSpan.FromHours(1));
        Assert.Equal(0, game.Reviews.GetNewWordsLearntTodayCount());
    }

    [Fact]
    public void WhatWasReviewedWhileTheClockWasAheadIsAskedAgainToday()
    {
        game.Reviews.AddNewWord(sea, save: false);
        Wait(TimeSpan.FromDays(3650));
        game.Reviews.AddNewWord("K00006", save: false);
        for (var i = 0; i < 3; i++) Review(sea, true);
        game.Clock.Now = game.Clock.Now.AddDays(-3650);
        Assert.All([sea, "K00006"], x => Assert.True(game.Reviews.Get(x)!.IsElligibleToReview));
        Assert.True(game.Reviews.GetClosestReviewDeadline() < TimeSpan.Zero);

        game.Reviews.NotifySuccess(sea, true, save: false);
        Assert.False(game.Reviews.Get(sea)!.IsElligibleToReview);
        Wait(TimeSpan.FromDays(9));
        Assert.True(game.Reviews.Get(sea)!.IsElligibleToReview);
    }

    /// <summary>Waits until the word is due.</summary>
    void Review(string key, bool success)
    {
        var due = game.Reviews.Get(key)!.GetLastDueDate();
        if (due >= game.Clock.Now.UtcDateTime) game.Clock.Now = new DateTimeOffset(DateTime.SpecifyKind(due, DateTimeKind.Utc)).AddSeconds(1);
        game.Reviews.NotifySuccess(key, success, save: false);
    }

    void Wait(TimeSpan time) => game.Clock.Now += time;

    static string ReadFile(string file) =>
        Encoding.UTF8.GetString(
            Convert.FromBase64String(Encoding.UTF8.GetString(SaveStorage.Current.ReadFile(DictionaryGame.Slot, file)!).TrimStart('\uFEFF')));
}
