using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Battles;
using Zentoria.Game.Places;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Interface;

/// <summary>What is seen for a single frame is a flash to the eye, and was meant for nobody.</summary>
public sealed class BlinkTests : IDisposable
{
    const float faint = .3f;

    readonly TestGame game = new("tottoriCafe");
    readonly SortedSet<string> blinks = [];

    public BlinkTests() => TutorialOptions.Instance.Enable.Value = false;

    public void Dispose() => game.Dispose();

    [Fact]
    public void NothingIsSeenForOneFrameOnly()
    {
        Asset<LocationDataReactiveDataHolder>("places/current").SetValue(Asset<LocationData>("places/tottori"));
        Asset<UIScreen>("screens/map").Open();
        Watch(1);
        Asset<UIScreenStack>("screens/stack").CloseAll();
        Watch(1);
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/moNe"), allowSkip: true);
        Watch(5);
        Asset<UIScreenStack>("screens/stack").CloseAll();
        Watch(1);
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        Watch(8);
        Assert.Equal(BattleState.Introduction, BattleManager.Instance!.Get<BattleDataContainer>()!.BattleStateProp.Value);
        Assert.True(blinks.Count == 0, string.Join("\n", blinks));
    }

    void Watch(double seconds)
    {
        HashSet<Graphic> old = [], last = Seen();
        for (var left = seconds * 60; left > 0; left--)
        {
            game.Frames();
            var now = Seen();
            blinks.UnionWith(last.Except(old).Except(now).Where(_ => old.Count > 0).Select(static x => x.Object.HierarchyName));
            (old, last) = (last, now);
        }
    }

    HashSet<Graphic> Seen() =>
        [.. game.Visible().Select(static x => x.Get<Graphic>()).OfType<Graphic>().Where(static x => x.IsActiveAndEnabled && OpacityOf(x) > faint)];

    static float OpacityOf(Graphic graphic)
    {
        var opacity = graphic.Color.Alpha / 255f;
        for (var above = graphic.Object; above is not null; above = above.Parent) opacity *= above.Get<CanvasGroup>()?.Alpha ?? 1;
        return opacity;
    }
}
