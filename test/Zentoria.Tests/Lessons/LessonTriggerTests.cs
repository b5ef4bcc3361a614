using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.Views;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Lessons;

/// <summary>What a scene can do while a lesson runs, and after it.</summary>
public sealed class LessonTriggerTests : IDisposable
{
    readonly LessonGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", false, true, 1)]
    [InlineData("p0g2", false, true, 0)]
    [InlineData("p0g2", true, true, 1)]
    [InlineData("p0g2", false, false, 1)]
    public void TheEndOfALessonCountsOnce(string done, bool atStart, bool onlyFirstTime, int rings)
    {
        if (done != "") game.All.Complete(done);
        var bell = Enter(new TriggerAfterLessonCompleted().With("lesson", game.Lesson("p0g2")).With("lessonSavedData", game.Saved)
            .With("triggerOnStartIfCompleted", atStart).With("triggerOnlyFirstTimeLessonIsFinished", onlyFirstTime));
        LessonGame.Events.LessonFinished(success: false, game.Lesson("p0g2"));
        LessonGame.Events.LessonFinished(success: true, game.Lesson("p0g1"));
        Assert.Equal(atStart ? 1 : 0, bell.Rings);
        for (var i = 0; i < 2; i++) LessonGame.Events.LessonFinished(success: true, game.Lesson("p0g2"));
        Assert.Equal(rings, bell.Rings);
    }

    [Fact]
    public void PagesAndExercisesAreHeardOf()
    {
        var page = Enter(new TriggerOnWordLessonStarted().With("lesson", game.Lesson("p0g2")));
        var word = Enter(new TriggerOnWordLessonElementStarted().With("wordKey", "K00011"));
        var (begun, ended) = (Enter(new TriggerOnWordLessonExerciceStarted()), Enter(new TriggerOnWordLessonExerciceFinished()));
        game.Begin("p0g2");
        Assert.Equal((1, 0, 0, 0), (page.Rings, word.Rings, begun.Rings, ended.Rings));
        game.Answer();
        Assert.Equal((2, 1, 1, 1), (page.Rings, word.Rings, begun.Rings, ended.Rings));
    }

    [Fact]
    public void DevelopersLearnInNoTime()
    {
        var one = Cheat<LessonExerciceCheatButton>();
        var all = Cheat<LessonSuperCheatButton>();
        game.Begin("p0g2");
        one.TriggerAction();
        Assert.Equal(1, game.Running.ExerciceSequence!.GetFinishedCount());
        all.TriggerAction();
        game.Seconds(2);
        Assert.Equal((LessonState.NotStarted, "done p0g2"), (game.State, game.Told[^1]));

        T Cheat<T>() where T : Zentoria.Interface.Buttons.BasicButton, new()
        {
            var cheat = new SceneObject("Cheat").AddComponent<T>();
            cheat.Object.AddComponent<Button>();
            cheat.Object.SetParent(game.Running.Object);
            game.All.Frames();
            return cheat;
        }
    }

    [Fact]
    public void WordsCanComeWithoutTheirLesson()
    {
        var giver = new WordsFromLessonsUnlocker().With("wordSavedData", game.All.Discoveries).With("wordsDueDate", game.All.Reviews)
            .With("dictionary", game.All.Words);
        Assert.True(giver.HasNoEffect());
        giver.With("lessons", new[] { (WordLessonData)game.Lesson("p0g1"), (WordLessonData)game.Lesson("p0g2") }).Trigger(null);
        Assert.True(game.All.Discoveries.IsDiscovered("K00003") && game.All.Reviews.IsUnlocked("K00014"));
        Assert.False(game.Saved.IsLessonFinished("p0g1"));
    }

    [Fact]
    public void ScreensCanShareALesson()
    {
        var chosen = new WordLessonReactiveVariable();
        var shown = new SceneObject("Shown").AddComponent<LessonReactiveDataContainer>();
        shown.Object.AddComponent(new WordLessonDataSetterFromVariable().With("wordLesson", chosen));
        game.All.App.Scenes.Active.Add(shown.Object);
        chosen.SetValue((WordLessonData)game.Lesson("p0g2"));
        Assert.Same(chosen.Value, shown.Value);
    }

    Bell Enter(BaseTrigger trigger)
    {
        var bell = new Bell();
        var place = new SceneObject("Place");
        place.AddComponent(bell);
        place.AddComponent(trigger);
        game.All.App.Scenes.Active.Add(place);
        game.All.Frames();
        return bell;
    }
}
