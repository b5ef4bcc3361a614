using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>Marks the way out that leads to the place of the task at hand, as whoever waits there is marked.</summary>
[Requires(typeof(MapWays))]
public sealed class TaskWayMarks : Component
{
    [Authored] QuestSaveDataHolder _quests = null!;
    [Authored] QuestBook _book = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] Template _mark = null!;

    const float stepBefore = 1;

    readonly List<SceneObject> marks = [];

    StoryWays ways = null!;
    string? marked;

    protected override void OnStart()
    {
        ways = new StoryWays(_talks);
        StoryConditions.Instance.Changed.Merge(_quests.CurrentObjective.AsUnitObservable()).Quiet(1).Prepend(Unit.Default).Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        var next = PlaceOfTask() is { } place ? ways.NextTowards(place, Object.Scene!.Path) : null;
        if (next == marked) return;
        marked = next;
        foreach (var mark in marks) mark.Destroy();
        marks.Clear();
        if (next is null) return;
        marks.AddRange(Get<MapWays>()!.WaysTo(next).Select(Mark));
    }

    string? PlaceOfTask() => _quests.CurrentObjective.Value is { } task && _book.PlanOf(task) is { Place.Length: > 0 } plan ? plan.Place : null;

    /// <summary>A step before the way out, where one sees it, and points into it.</summary>
    SceneObject Mark(SceneObject way)
    {
        var mark = SceneObject.Instantiate(_mark, way);
        var into = (way.Get<TriggerOnWalkerWithTagEnter2D>()!.Direction ?? Direction2D.Down).ToVector2();
        mark.Transform.LocalPosition = new Vector3(into * -stepBefore, 0);
        mark.Transform.LocalRotation = MathF.Atan2(into.Y, into.X);
        return mark;
    }
}
