using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Scenes;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Lessons;

/// <summary>What stays of lessons in a save slot.</summary>
public sealed class LessonSaveTests : IDisposable
{
    const string slot = DictionaryGame.Slot;

    readonly LessonGame game = new();

    LessonsSavedDataHolder Saved => game.Saved;

    public void Dispose() => game.Dispose();

    [Fact]
    public void LessonsAreKeptInTheOrderInWhichTheyWereCompleted()
    {
        Write(["gone", "desu"], ("p0g1", 3, 0), ("p0g2", 3, 12));
        Saved.Unload();
        Saved.Load(slot);
        Assert.Equal((1f, .25f, 0f),
            (Saved.GetLessonProgress(game.Lesson("p0g1")), Saved.GetLessonProgress(game.Lesson("p0g2")), Saved.GetLessonProgress(game.Lesson("p0g3"))));

        Saved.CompleteLesson(game.Lesson("p0g1"), save: true);
        Assert.Equal("gone desu p0g1 | p0g2 3/12", Read());
        Assert.Equal([game.Lesson("p0g1"), game.Lesson("desu"), null], Saved.GetLessonsFinished());
        Assert.Equal([game.Lesson("p0g1")], Saved.GetWordLessonsFinished());
    }

    [Theory]
    [InlineData("d", null, "a b c d | r 1/2")]
    [InlineData("d", "b", "a b d c | r 1/2")]
    [InlineData("d", "x", "a b c d | r 1/2")]
    [InlineData("r", "a", "a r b c | ")]
    [InlineData("a", "c", "a b c | r 1/2")]
    public void ALessonCanBeCompletedInAnySlot(string lesson, string? previous, string expected)
    {
        Write(["a", "b", "c"], ("r", 1, 2));
        Saved.CompleteLessonIfNeeded(lesson, slot, previous);
        Assert.Equal(expected, Read());
        Assert.True(Saved.IsLessonCompleted(lesson, slot));
        Assert.False(Saved.IsLessonFinished(lesson));
    }

    [Theory]
    [InlineData("a b", "A b | R 1/2")]
    [InlineData("b", "b | R 1/2")]
    [InlineData("", " | r 1/2")]
    public void LessonsCanBeRenamedInAnySlot(string completed, string expected)
    {
        Write(completed.Split(' ', StringSplitOptions.RemoveEmptyEntries), ("r", 1, 2));
        Saved.LessonsKeyMigration(new Dictionary<string, string> { ["a"] = "A", ["r"] = "R" }, slot);
        Assert.Equal(expected, Read());
    }

    [Fact]
    public void FavouritesAreMarkedAndUnmarked()
    {
        var favourites = Asset<LessonFavoriteSavedDataHolder>("saves/favouriteLessons");
        favourites.Load(slot);
        foreach (var lesson in new[] { "p0g2", "desu", "p0g1", "desu" }) favourites.ToggleFavorite(game.Lesson(lesson));
        favourites.Unload();
        Assert.Empty(favourites.FavoriteList);
        favourites.Load(slot);
        Assert.Equal(["p0g2", "p0g1"], favourites.FavoriteList);
        Assert.True(favourites.IsFavorite(game.Lesson("p0g1")) && !favourites.IsFavorite(game.Lesson("desu")));
    }

    [Fact]
    public void TheWorldCompletesLessons()
    {
        var world = new SceneObject("World");
        var completer = world.AddComponent<LessonsCompleter>().With("lessons", new[] { game.Lesson("desu"), game.Lesson("p0g1") })
            .With("lessonSavedData", Saved);
        var starter = world.AddComponent<LessonStarter>().With("minigameData", game.Lesson("p0g1")).With("lessonSavedData", Saved);
        Assert.False(completer.HasNoEffect() || starter.HasNoEffect());

        Saved.CompleteLesson(game.Lesson("desu"), save: false);
        Assert.True(completer.HasNoEffect());
        completer.Trigger(null);
        Assert.Equal(["done desu", "done p0g1"], game.Told);

        starter.Trigger(null);
        Assert.True(starter.HasNoEffect());
        Assert.Equal(LessonState.NotStarted, game.State);
    }

    void Write(string[] completed, params (string Key, int Done, int Total)[] running) => Saved.WriteData(slot, new SerializableLessonsSavedData
    {
        C = completed,
        R = [.. running.Select(static x => new SerializableRunningLessonData { K = x.Key, N = x.Done, T = x.Total })],
    });

    string Read()
    {
        var record = Saved.ReadData(slot)!;
        return $"{string.Join(' ', record.C!)} | {string.Join(' ', record.R!.Select(static x => $"{x.K} {x.N}/{x.T}"))}";
    }
}
