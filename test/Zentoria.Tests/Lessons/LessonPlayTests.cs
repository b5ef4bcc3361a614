using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Scenes;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.Views;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Lessons;

public sealed class LessonPlayTests
{
    [Fact]
    public void EveryPlaceOfTheWorldCanTeach()
    {
        using var game = new TestGame("airport", 320, 180);
        GameOptions.Instance.SkipLessons.SetValue(true);
        game.App.Scenes.LoadNow("ritsurin", SceneLoadMode.Single);
        game.Frames(2);

        var saved = Asset<LessonsSavedDataHolder>("saves/lessons");
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/p1g10"), allowSkip: true);
        game.Seconds(.5);
        Assert.True(saved.IsLessonFinished("p1g10"));
        Assert.Equal("ritsurin", LessonManager.Instance.Object.Scene!.Path);
    }

    /// <summary>The stewardess offers one that the form at the airport needs, too.</summary>
    [Theory]
    [InlineData("plane", "iwasa")]
    [InlineData("airport", "kunita")]
    public void WhoeverOffersALessonTeachesIt(string place, string teacher)
    {
        using var game = new TestGame(place, 320, 180);
        Assert.Equal(teacher, Asset<LessonData>("lessons/kaQuestion").NPC!.Key);
    }
}
