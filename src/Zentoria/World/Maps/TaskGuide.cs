using Zentoria.Engine.Physics;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>
/// Shows the way to the task at hand. Where it leads into another scene, the way out is marked; what is out of sight is pointed to from the
/// edge of the picture.
/// </summary>
[Requires(typeof(MapWays))]
public sealed class TaskGuide : Component
{
    const float stepBefore = 1, edge = 1.2f, upperEdge = 3.2f, aboveStairs = 1.6f;

    [Authored] QuestSaveDataHolder _quests = null!;
    [Authored] QuestBook _book = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] Template _mark = null!;
    [Authored] SceneObject _player = null!;

    readonly List<SceneObject> marks = [];

    StoryWays ways = null!;
    TaskGoals goals = null!;
    SceneObject pointer = null!;
    MapRoom? room;
    Vector2[] places = [], inRoom = [];
    string? next;

    protected override void OnStart()
    {
        (ways, goals) = (new StoryWays(_talks), new TaskGoals(_talks));
        pointer = SceneObject.Instantiate(_mark, Object);
        StoryConditions.Instance.Changed.Merge(_quests.CurrentObjective.AsUnitObservable()).Quiet(1).Prepend(Unit.Default).Subscribe(_ => Refresh()).AddTo(this);
    }

    protected override void OnLateFrame()
    {
        if (WorldCamera.Current is not { } camera) return;
        if (Get<TileMap>()!.Room != room) FollowStairs();
        pointer.Active = false;
        if (FindNearest(_player.Transform.Position.ToVector2()) is not { } goal) return;
        if (!camera.Bounds.Contains(goal)) PointFromEdge(camera.Bounds.Grown(-edge), goal);
        // Whoever waits has a mark, and so has a way out; stairs have none.
        else if (Array.IndexOf(places, goal) < 0) Point(pointer, goal + new Vector2(0, aboveStairs), -Vector2.UnitY);
        else return;
        pointer.Active = true;
    }

    void PointFromEdge(Bounds view, Vector2 goal)
    {
        var at = Vector2.Clamp(goal, view.Min, view.Max with { Y = view.Max.Y - (upperEdge - edge) });
        Point(pointer, at, goal - at);
    }

    Vector2? FindNearest(Vector2 here)
    {
        Vector2? nearest = null;
        foreach (var place in inRoom)
            if (nearest is not { } other || place.DistanceTo(here) < other.DistanceTo(here)) nearest = place;
        return nearest;
    }

    void Refresh()
    {
        var task = _quests.CurrentObjective.Value is { } objective ? _book.NextStepOf(objective, _quests) : null;
        var here = Object.Scene!.Path;
        places = task is null ? [] : goals.Find(here, task);
        MarkWay(task is null || places.Length > 0 ? null : ways.NextTowards(x => goals.Find(x, task).Length > 0, here) ?? ways.NextTowards(x => _talks.PlaceOfScene(x)?.Key == task.Place, here));
        if (places.Length == 0) places = [.. marks.Select(static x => x.Transform.Position.ToVector2())];
        FollowStairs();
    }

    void FollowStairs()
    {
        var map = Get<TileMap>()!;
        room = map.Room;
        inRoom = [.. places.Select(x => StoryWays.WithinRoom(map.Scene, map.Room, x)).OfType<Vector2>()];
    }

    void MarkWay(string? scene)
    {
        if (scene == next) return;
        next = scene;
        foreach (var mark in marks) mark.Destroy();
        marks.Clear();
        if (scene is not null) marks.AddRange(Get<MapWays>()!.WaysTo(scene).Select(Mark));
    }

    /// <summary>A step before the way out, where one sees it.</summary>
    SceneObject Mark(SceneObject way)
    {
        var mark = SceneObject.Instantiate(_mark, way);
        var into = (way.Get<TriggerOnWalkerWithTagEnter2D>()!.Direction ?? Direction2D.Down).ToVector2();
        Point(mark, way.Transform.Position.ToVector2() - into * stepBefore, into);
        return mark;
    }

    static void Point(SceneObject mark, Vector2 at, Vector2 towards)
    {
        mark.Transform.Position = new Vector3(at, 0);
        mark.Transform.LocalRotation = float.RadiansToDegrees(MathF.Atan2(towards.Y, towards.X));
    }
}
