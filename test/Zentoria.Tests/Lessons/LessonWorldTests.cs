using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Unlocks;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.World;
using Zentoria.Story.Inventory;
using Zentoria.Tests.Interface;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Lessons;

/// <summary>What lessons change in the world around them.</summary>
public sealed class LessonWorldTests : IDisposable
{
    readonly TestGame game = new("takamatsuGuesthouse", 320, 180);

    LessonsSavedDataHolder Saved => Asset<LessonsSavedDataHolder>("saves/lessons");

    [Fact]
    public void ATeacherIsMarkedUntilHisLessonIsDone()
    {
        Assert.Equal("p1g1", game.Find("LessonMark").Get<LessonReactiveDataContainer>()!.Value!.Key);
        Complete("p1g1");
        Assert.DoesNotContain("p1g1",
            game.App.Scenes.FindComponents<LessonReactiveDataContainer>().Where(static x => x.Object.Name == "LessonMark").Select(static x => x.Value!.Key));
    }

    [Fact]
    public void HowFarALessonWasTakenIsSeenBelowItsMark()
    {
        game.SeeSceneOut();
        Assert.Null(game.FindOrNone("LessonMark/Track"));
        var lesson = Asset<LessonData>("lessons/p1g1");
        Saved.SaveLessonProgress(lesson, 3, 15);
        LessonsEvents.Instance.LessonFinished(success: false, lesson);
        game.Frames(6);
        Assert.NotNull(game.FindOrNone("LessonMark/Track"));
        Assert.Equal(.2f, game.Get<Image>("LessonMark/Fill").FillAmount, .001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThingsComeAndGoWithALesson(bool isAfter)
    {
        var (before, after, thing) = (New("Before"), New("After"), New("Thing"));
        var place = new SceneObject("Place");
        place.AddComponent<ObjectSwitcherAccordingToLessonCompletion>().With("notCompletedObject", before).With("completedObject", after)
            .With("lessonSavedData", Saved).With("lessonData", Asset<LessonData>("lessons/p1g2"));
        place.AddComponent<ObjectSpawnerRelativeToLessonCompletion>().With("object", thing).With("isActiveAfterCompletion", isAfter).With("lessonSavedData",
            Saved).With("lessonData", Asset<LessonData>("lessons/p1g2"));
        game.App.Scenes.Active.Add(place);
        game.Frames(1);
        Assert.Equal((true, false, !isAfter), (before.Active, after.Active, thing.Active));
        Complete("p1g2");
        Assert.Equal((false, true, isAfter), (before.Active, after.Active, thing.Active));
    }

    [Fact]
    public void NewWordsFlyOnceNoScreenIsOpenAnyMore()
    {
        game.App.Scenes.LoadNow("tottoriCafe", SceneLoadMode.Single);
        // A scene was playing where one came from, and words leave those in peace, too.
        game.Seconds(4);
        var menu = Asset<Zentoria.Interface.Screens.UIScreen>("screens/menu");
        menu.Open();
        foreach (var lesson in new[] { "p0g1", "p0g2" })
        {
            Complete(lesson);
            game.Seconds(2);
        }
        Assert.Empty(Flying());
        menu.Close();
        game.Seconds(.5);
        Assert.Equal(16, Flying().Count);
        game.Seconds(4);
        Assert.Empty(Flying());
        Assert.Equal(1, game.App.Scenes.FindComponents<WordsUnlockedTargetAnimationView>().Single().Transform.LocalScale.X);

        // They ended in the middle of the button, and so does what one finds.
        Asset<InventorySaveDataHolder>("saves/bag").AddItem(Asset<ItemData>("items/peach"), 1, dontSave: true);
        game.Seconds(2);
        var found = game.App.Scenes.FindComponents<InventoryItemLootFeedbackView>().Single().Object.FindBelow("Flying");
        var button = game.Find("Menu").Rect().WorldCenter;
        Assert.All(game.App.Scenes.FindComponents<NewWordsUnlockedAnimatedElementView>(includeInactive: true).Select(static x => x.Object).Append(found),
            x => Assert.Equal(0, Vector2.Distance(button, x.Transform.Position.ToVector2()), .1f));
    }

    public void Dispose() => game.Dispose();

    List<NewWordsUnlockedAnimatedElementView> Flying() => game.App.Scenes.FindComponents<NewWordsUnlockedAnimatedElementView>();

    SceneObject New(string name)
    {
        var made = new SceneObject(name);
        game.App.Scenes.Active.Add(made);
        return made;
    }

    void Complete(string lesson)
    {
        Saved.CompleteLesson(Asset<LessonData>("lessons/" + lesson), save: true);
        LessonsEvents.Instance.LessonFinished(success: true, Asset<LessonData>("lessons/" + lesson));
        game.Frames(4);
    }
}
