using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Game.LessonBook;
using Zentoria.Interface.Screens;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;

namespace Zentoria.Tests.Lessons;

/// <summary>Completed lessons are found again, marked and taken once more.</summary>
public sealed class LessonBookTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    LessonListDataContainer Book => game.App.Scenes.FindComponents<LessonListDataContainer>()[0];

    string[] Shown => [.. Book.LessonList.Value.Select(static x => x.Key)];

    [Fact]
    public void TheLatestLessonComesFirstAndCanBeTakenAgain()
    {
        Open("p0g1", "desu", "teForm");
        Assert.Equal(["teForm", "desu", "p0g1"], Shown);
        Assert.Equal("teForm", Book.SelectedLesson.Value!.Key);

        game.Click("Order");
        game.Click("Oldest");
        Assert.Equal(["p0g1", "desu", "teForm"], Shown);
        Assert.Contains("mountain", game.Get<Text>("Summary").Value);

        game.Click("Start");
        Assert.Equal(("p0g1", LessonState.Started),
            (LessonManager.Instance!.Get<LessonDataContainer>()!.LessonData!.Key, LessonManager.Instance.Get<LessonDataContainer>()!.CurrentLessonState.Value));
    }

    /// <summary>The book comes back beneath the last page, with what was chosen there.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void TheLastPageOfALessonTakenAgainIsClosedWithoutAPointer(Way way)
    {
        var (hands, end) = (new Hands(game, way), Asset<UIScreen>("screens/lessonEnd"));
        Open("p0g1", "desu", "p1g1");
        hands.Use("Start");
        game.Seconds(5);
        var running = LessonManager.Instance!.Get<LessonDataContainer>()!;
        foreach (var exercise in running.ExerciceSequence!.Exercices) exercise.Finish(notify: false);
        running.FinishLesson();
        game.Seconds(1);
        Assert.True(end.IsInStack.Value);
        Assert.Equal("Continue", game.Chosen?.Object.Name);
        hands.Confirm();
        game.Seconds(.5);
        Assert.False(end.IsInStack.Value);
        Assert.Equal("Start", game.Chosen?.Object.Name);
    }

    [Theory]
    [InlineData("YAMA", new[] { "p0g1" })]
    [InlineData("uchi", new[] { "p0g1" })]
    [InlineData("koohii", new[] { "p1g9" })]
    [InlineData("window", new[] { "p0g1" })]
    [InlineData("it is", new[] { "desu" })]
    [InlineData("xyz", new string[0])]
    public void LessonsAreFoundByTheirTitlesAndWords(string search, string[] expected)
    {
        Open("p0g1", "desu", "teForm", "p1g9");
        game.Click("Search");
        game.Type(search);
        Assert.Equal(expected, Shown);
        Assert.Equal(expected.Length == 0, game.FindOrNone("Empty") is not null);
        Assert.Equal(expected.FirstOrDefault(), Book.SelectedLesson.Value?.Key);
    }

    [Fact]
    public void OnlyWhatOccursIsOfferedAsAFilter()
    {
        Open("p0g1", "desu", "p1g1");
        Assert.Null(game.FindOrNone("Kinds/Forms"));
        game.Click("Kinds/Words");
        Assert.Equal(["p1g1", "p0g1"], Shown);
        game.Click("Kinds/Words");

        game.Click("Favourite");
        game.Click("Favourites");
        Assert.Equal(["p1g1"], Shown);
        Assert.True(Asset<LessonFavoriteSavedDataHolder>("saves/favouriteLessons").IsFavorite(Asset<LessonData>("lessons/p1g1")));
        game.Click("Favourite");
        game.Click("Favourites");
        Assert.Equal(3, Shown.Length);
    }

    [Fact]
    public void ThemesAndOrderDoNotLieOverEachOther()
    {
        Open("p0g1", "desu", "teForm");
        foreach (var (button, opened) in new[] { ("Themes", "Filters"), ("Order", "Orders"), ("Themes", "Filters"), ("Themes", null) })
        {
            game.Click(button);
            game.Seconds(.5);
            Assert.Equal(opened, (game.FindOrNone("Filters") ?? game.FindOrNone("Orders"))?.Name);
        }
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ThemesAndOrderAreChosenWithoutAPointer(Way way)
    {
        var hands = new Hands(game, way);
        Open("p0g1", "desu", "p1g1");
        hands.Use("Order");
        hands.Use("Oldest");
        hands.Use("Order");
        Assert.Equal(["p0g1", "desu", "p1g1"], Shown);
        hands.Use("Themes");
        hands.Use(game.Find("Places").Children[0]);
        Assert.Equal(["p0g1", "desu", "p1g1"], Shown);
        hands.Use(game.Find("Tags").Children[0]);
        game.Screenshot($"lesson-themes-{way}");
        var tag = game.Find("Tags").Children[0].Get<WordTagDataContainer>()!.Value!;
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        Assert.NotEmpty(Shown);
        Assert.All(Book.LessonList.Value, x => Assert.Contains(words.GetWordsFromLesson((WordLessonData)x), y => y.Tags.Contains(tag)));
    }

    public void Dispose() => game.Dispose();

    void Open(params string[] completed)
    {
        foreach (var lesson in completed) Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/" + lesson), save: false);
        Asset<UIScreen>("screens/lessonBook").Open();
        game.Seconds(.5);
    }
}
