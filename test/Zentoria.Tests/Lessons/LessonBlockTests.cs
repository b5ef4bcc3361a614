using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Scenes;
using Zentoria.Game.LessonBook;
using Zentoria.Interface.Screens;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.World;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Lessons;

/// <summary>What stands beside lessons in places that do not exist yet.</summary>
public sealed class LessonBlockTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    /// <summary>Is there a mark before the lesson, once it is begun, and once it is done?</summary>
    [Theory]
    [InlineData(false, "110")]
    [InlineData(true, "010")]
    public void ATeacherIsMarkedWhileThereIsSomethingToLearn(bool onlyOnceBegun, string expected)
    {
        var (lesson, saved) = (Asset<LessonData>("lessons/p1g2"), Asset<LessonsSavedDataHolder>("saves/lessons"));
        var teacher = new SceneObject("Teacher");
        teacher.AddComponent(new LessonStarter().With("minigameData", lesson).With("lessonSavedData", saved));
        var spawner = teacher.AddComponent(new LessonVisualIndicatorSpawner().With("indicatorTemplate", Asset<Template>("lessons/indicator"))
            .With("hideIfLessonNotStarted", onlyOnceBegun));
        var completer = teacher.AddComponent(new LessonCompleter().With("lessonData", lesson).With("lessonSavedData", saved));
        game.App.Scenes.Active.Add(teacher);
        var marks = Count();
        saved.SaveLessonProgress(lesson, 1, 5);
        spawner.RefreshDisplayStatus();
        marks += Count();
        completer.Trigger(null);
        Assert.Equal((expected, true), (marks + Count(), completer.HasNoEffect()));

        string Count()
        {
            game.Frames(2);
            return teacher.Children.Count.ToString();
        }
    }

    [Fact]
    public void TogglesThatWereHiddenComeWithTheirCategory()
    {
        var saved = Asset<LessonsSavedDataHolder>("saves/lessons");
        foreach (var lesson in new[] { "p0g1", "teForm" }) saved.CompleteLesson(Asset<LessonData>("lessons/" + lesson), save: true);
        Asset<UIScreen>("screens/lessonBook").Open();
        game.Seconds(1);
        var toggles = game.Find("Kinds").GetAllInChildren<LessonCategoryFilterToggle>(includeInactive: true).ToArray();
        foreach (var toggle in toggles) toggle.Object.Active = false;
        var displayer = new SceneObject("Displayer");
        displayer.AddComponent(new LessonCategoryFiltersDisplayer().With("toggles", toggles));
        displayer.SetParent(toggles[0].Object.Parent!);
        LessonCategory[] expected = [LessonCategory.Vocabulary, LessonCategory.Grammar, LessonCategory.Conjugation];
        Assert.Equal(expected, toggles.Where(static x => x.Object.Active).Select(static x => x.Category));
    }
}
