using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Features;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Story.Inventory;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.World;

/// <summary>The story makes room for words that were learnt before.</summary>
public sealed class OldWordsPlayTests : IDisposable
{
    readonly TestGame game = new("okayama");

    public void Dispose() => game.Dispose();

    static LearningWordsSaveDataHolder Reviews => Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
    static UIScreen? Screen => Asset<UIScreenStack>("screens/stack").GetLast();

    [Fact]
    public void AFruitSellerGivesAPeachForTenOldWords()
    {
        LearnWords();
        var player = new Traveller(game, Way.Mouse);
        player.TurnTo("fruitSeller");
        Assert.Equal(10, Reviews.GetReviewsTodayCount());
        Assert.True(Asset<InventorySaveDataHolder>("saves/bag").HasItem(Asset<ItemData>("items/peach")));
        Assert.False(StoryConditions.Instance.IsTrue(["due", "1"]), "one place asks once a day");
        SaveManager.Instance!.CloseSlot();
        LearnWords();
        Assert.True(StoryConditions.Instance.IsTrue(["due", "1"]), "and everybody anew");
    }

    /// <summary>Also to whoever closes the offer without an answer, or leaves the old words halfway.</summary>
    [Theory]
    [InlineData("Popup/Cancel", "lesson")]
    [InlineData("Popup/Confirm", "test")]
    [InlineData("Popup/Footer", null)]
    [InlineData(null, "advice")]
    public void TeachersOfferOldWordsBeforeNewOnesOnceADay(string? answer, string? screen)
    {
        LearnWords();
        new Traveller(game, Way.Mouse).Attend();
        Begin("p2g2");
        Assert.Equal("advice", Screen?.Name);
        if (answer is not null) game.Click(answer);
        game.Seconds(1);
        Assert.Equal(screen, Screen?.Name);
        CloseAll();
        // They came for the lesson.
        if (screen == "test")
        {
            Assert.Equal("lesson", Screen?.Name);
            CloseAll();
        }
        Begin("p2g3");
        Assert.Equal("lesson", Screen?.Name);
        ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(1);
        Begin("p2g4");
        Assert.Equal("advice", Screen?.Name);
    }

    /// <summary>A few are not enough where many wait: the new ones would push them out.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(15, false)]
    public void WhoeverHasAnsweredEnoughOldWordsIsOfferedNone(int answered, bool isOffered)
    {
        LearnWords();
        new Traveller(game, Way.Mouse).Attend();
        foreach (var word in Reviews.GetAll().Take(answered).ToArray()) Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        Begin("p2g2");
        Assert.Equal(isOffered ? "advice" : "lesson", Screen?.Name);
    }

    [Fact]
    public void WhoeverLetsThemInIsToldHowManyAndThenLeftInPeace()
    {
        LearnWords();
        var player = new Traveller(game, Way.Mouse);
        player.Attend();
        var pace = Asset<LearningPace>("dictionary/pace");
        var count = pace.OldWordsToLetIn;
        Begin("p2g2");
        Assert.Contains($" {count} ", game.Get<Text>("Popup/Description").Value);
        game.Click("Popup/Confirm");
        game.Seconds(1);
        player.Attend();
        Assert.Equal(count, Reviews.GetReviewsTodayCount());
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(Reviews.GetNewWordsLearntTodayCount());
        foreach (var word in Reviews.GetAll().ToArray()) Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        Assert.Equal(PaceAdvice.EnoughForToday, pace.Advice);
        Begin("p2g3");
        Assert.Equal("lesson", Screen?.Name);
    }

    /// <summary>Whoever comes back after weeks is through with today's words long before all others have been asked.</summary>
    [Fact]
    public void NobodyTakesBackThatTodaysWordsAreDone()
    {
        LearnWords();
        new Traveller(game, Way.Mouse).Attend();
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(5);
        foreach (var word in Reviews.GetWordsByReviewDeadline().Take(5).ToArray()) Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        var done = new LocalizedString("Review/TodayDone").GetText();
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(1);
        Assert.Equal(done, game.Get<Text>("Sheet/Due").Value);
        CloseAll();
        Begin("p2g2");
        Assert.StartsWith(done, game.Get<Text>("Popup/Description").Value);
    }

    /// <summary>The screen of the review would say so.</summary>
    [Fact]
    public void WhoeverHasDoneEnoughIsAdvisedToRestRatherThanToReview()
    {
        LearnWords();
        new Traveller(game, Way.Mouse).Attend();
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(5);
        foreach (var word in Reviews.GetAll().ToArray()) Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsUpToPrefecture(1, 3, includeProperNoun: false))
            Reviews.AddNewWord(word.Key, save: false);
        game.Seconds(1);
        ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromSeconds(1);
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(1);
        Assert.Equal(new LocalizedString("Review/Enough").GetText(), game.Get<Text>("Sheet/Due").Value);
        CloseAll();
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(1);
        Assert.Equal(new LocalizedString("Popup/Rest/Quit").GetText(), game.Get<Text>("Popup/Confirm").Value);
    }

    void CloseAll()
    {
        Asset<UIScreenStack>("screens/stack").CloseAll();
        game.Seconds(1);
    }

    void Begin(string lesson)
    {
        StoryStarts.Instance.Start(["lesson", lesson]);
        game.Seconds(1);
    }

    /// <summary>Three lessons, learnt the day before yesterday.</summary>
    void LearnWords()
    {
        Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(Asset<FeatureData>("features/review"), save: false);
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>().Take(3))
            foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsFromLesson(lesson))
            {
                Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
                Reviews.AddNewWord(word.Key, save: false);
            }
        ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(2);
    }
}
