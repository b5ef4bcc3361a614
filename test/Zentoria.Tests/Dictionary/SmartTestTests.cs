using Xunit;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Reviews;
using Zentoria.Interface.Badges;
using Zentoria.Tests.Exams;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Dictionary;

public sealed class SmartTestTests : IDisposable
{
    readonly DictionaryGame game = new();
    readonly OffscreenWindow window = new(320, 180);

    public SmartTestTests()
    {
        game.App.Services.Add<IScreen>(window);
        game.Reviews.Load(DictionaryGame.Slot);
        GameOptions.Instance.TestQuestionNumber.SetValue(3);
    }

    public void Dispose()
    {
        game.Dispose();
        window.Dispose();
    }

    [Fact]
    public void TodaysWordsAreAskedBeforeOthers()
    {
        Assert.Empty(Choose());
        foreach (var key in (string[])["K00003", "K00004", "K00005", "K00006"]) game.Reviews.AddNewWord(key, save: false);
        Assert.Equal(["K00003", "K00004", "K00005"], Choose());

        game.Clock.Now += TimeSpan.FromSeconds(1);
        foreach (var key in game.Reviews.GetWordLearnedKeys()) game.Reviews.NotifySuccess(key, key == "K00006", save: false);
        Assert.Equal(3, Choose().Length);
        game.Clock.Now += TimeSpan.FromHours(7);
        Assert.Equal(["K00003", "K00004", "K00005"], Choose());
        GameOptions.Instance.TestQuestionNumber.SetValue(0);
        game.Clock.Now += TimeSpan.FromDays(7);
        Assert.Equal(4, Choose().Length);
    }

    [Fact]
    public void EachAnswerShortensTheListOfTheDay()
    {
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(2);
        foreach (var key in (string[])["K00003", "K00004"]) game.Reviews.AddNewWord(key, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
        foreach (var key in game.Reviews.GetWordLearnedKeys()) game.Reviews.NotifySuccess(key, true, save: false);
        game.Clock.Now += TimeSpan.FromDays(7);
        // One new word more than the day has room for.
        foreach (var key in (string[])["K00005", "K00006", "K00007"]) game.Reviews.AddNewWord(key, save: false);
        game.Reviews.RefreshWordsToReviewTodayIfNeeded();
        for (var left = 4; left >= 0; left--)
        {
            Assert.Equal(left, game.Reviews.GetWordsToReviewTodayTotalCount());
            game.Clock.Now += TimeSpan.FromSeconds(1);
            game.Reviews.NotifySuccess(Choose()[0], true, save: false);
        }
    }

    [Fact]
    public void AReviewAsksAsManyWordsAsItsScreenSays()
    {
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(2);
        GameOptions.Instance.TestQuestionNumber.SetValue(10);
        foreach (var key in (string[])["K00003", "K00004", "K00008", "K00009"]) game.Reviews.AddNewWord(key, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
        foreach (var key in game.Reviews.GetWordLearnedKeys()) game.Reviews.NotifySuccess(key, true, save: false);
        game.Clock.Now += TimeSpan.FromDays(7);
        foreach (var key in (string[])["K00005", "K00006", "K00007"]) game.Reviews.AddNewWord(key, save: false);
        game.Reviews.RefreshWordsToReviewTodayIfNeeded();
        game.Clock.Now += TimeSpan.FromSeconds(1);

        var today = Choose();
        Assert.Equal((4, 4), (game.Reviews.GetWordsToReviewTodayTotalCount(), today.Length));
        foreach (var key in today) game.Reviews.NotifySuccess(key, true, save: false);
        Assert.Equal((3, 3), (Asset<LearningPace>("dictionary/pace").WaitingCount, Choose().Length));
    }

    /// <summary>As they say, however few are on the list of the day and however long the player wants reviews to be.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(30)]
    public void PeopleAlongTheRoadAskTenWords(int lengthOfReviews)
    {
        GameOptions.Instance.NumberOfReviewPerDay.SetValue(2);
        GameOptions.Instance.TestQuestionNumber.SetValue(lengthOfReviews);
        LearnTheFirstWords();
        game.Clock.Now += TimeSpan.FromSeconds(1);
        foreach (var key in game.Reviews.GetWordLearnedKeys()) game.Reviews.NotifySuccess(key, true, save: false);
        game.Clock.Now += TimeSpan.FromDays(7);
        game.Reviews.RefreshWordsToReviewTodayIfNeeded();
        game.Add("exams/review-starter").Get<ReviewStarter>()!.Begin(10, static _ => { });
        Assert.Equal((2, 10), (game.Reviews.GetWordsToReviewTodayTotalCount(), Asset<LanguageTestVariable>("exams/current-test").Value!.TotalQuestions));
    }

    [Fact]
    public void AFinishedTestReviewsEachWordOnce()
    {
        var (sea, mountain, house) = (game.Words.Get("K00005")!, game.Words.Get("K00006")!, game.Words.Get("K00007")!);
        foreach (var word in (DictionaryEntry[])[sea, mountain, house]) game.Reviews.AddNewWord(word.Key, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
        var saved = Asset<SmartTestSavedDataHolder>("dictionary-saves/smartTests");
        var screen = new SceneObject("Test");
        var test = screen.AddComponent<TestDataContainer>();
        var reviews = screen.AddComponent<TestElementsDueDateUpdater>().With("wordsDueDate", game.Reviews);
        screen.AddComponent<SmartTestCountSaver>().With("smartTestSavedData", saved);
        screen.AddComponent<TriggerAfterSmartTestCompleted>();
        var completed = screen.AddComponent<Bell>();
        game.App.Scenes.Active.Add(screen);
        game.Frames();

        test.SetTest(new SimpleTest(2, Question(sea, true), Question(sea, false, true), Question(mountain, true), Question(house)));
        reviews.UpdateDueDateOfTestedElements();
        Assert.Equal([false], game.Reviews.Get(sea.Key)!.GetReviewHistory().Select(static x => x.Success));
        Assert.Equal([true], game.Reviews.Get(mountain.Key)!.GetReviewHistory().Select(static x => x.Success));
        Assert.True(game.Reviews.Get(house.Key)!.IsNew());
        test.FinishTest();
        Assert.Equal((0, 0), (saved.SmartTestCount, completed.Rings));
    }

    [Fact]
    public void ASmartTestAsksTheWordsOfTheDayOnce()
    {
        LearnTheFirstWords();
        var screen = new SceneObject("Test");
        var container = screen.AddComponent<TestDataContainer>();
        var saved = Asset<SmartTestSavedDataHolder>("dictionary-saves/smartTests");
        screen.AddComponent<SmartTestCountSaver>().With("smartTestSavedData", saved);
        screen.AddComponent<TriggerAfterSmartTestCompleted>();
        var completed = screen.AddComponent<Bell>();
        game.App.Scenes.Active.Add(screen);
        game.Frames();

        var test = Generate();
        Assert.Equal(Choose().Order(), test.GetQuestions().Select(static x => ((DictionaryEntry)x.Topic).Key).Order());
        container.SetTest(test);
        container.StartTest();
        container.FinishTest();
        Assert.Equal((1, 0), (saved.SmartTestCount, completed.Rings));

        container.SetTest(Generate());
        container.StartTest();
        for (var i = 0; container.IsTestRunning && i < 20; i++)
        {
            container.DontKnowAnswerOfQuestion();
            container.GoToNextQuestion();
        }
        Assert.Equal((2, 1), (saved.SmartTestCount, completed.Rings));
    }

    [Fact]
    public void TheBadgeCountsTestsNotWords()
    {
        game.Add("managers/reviews");
        var badge = Asset<SimpleBadgeData>("dictionary/reviews-due").Property;
        game.Frames();
        Assert.Equal(0, badge.Value);
        foreach (var key in (string[])["K00003", "K00004", "K00005", "K00006"]) game.Reviews.AddNewWord(key, save: false);
        game.Frames(3);
        Assert.Equal(2, badge.Value);
        GameOptions.Instance.TestQuestionNumber.SetValue(4);
        Assert.Equal(1, badge.Value);
    }

    void LearnTheFirstWords()
    {
        game.Lessons.Load(DictionaryGame.Slot);
        game.Conjugations.Load(DictionaryGame.Slot);
        game.Complete("p0g1", "p0g2", "p0g3", "p0g4");
        game.Discoveries.Load(DictionaryGame.Slot);
        foreach (var word in game.Discoveries.GetWords(includeBonus: false)) game.Reviews.AddNewWord(word.Key, save: false);
    }

    string[] Choose() => [.. SmartTestGenerationUtils.GetWordsForSmartTest(game.Reviews, game.Words).Select(static x => x.Key)];

    SmartTest Generate() => SmartTestGenerationUtils.GenerateTest(new SmartTestConfig(), Asset<ExamMaterial>("exams/material"));

    static SimpleQuestion Question(DictionaryEntry word, params bool[] answers)
    {
        var question = new SimpleQuestion(word);
        foreach (var isRight in answers) question.AnswerQuestion(isRight ? "umi" : "");
        return question;
    }
}
