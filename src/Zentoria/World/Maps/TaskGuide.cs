using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.Screens;
using Zentoria.Story.Quests;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.TapToWalk;
using Zentoria.World.Things;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.World.Maps;

/// <summary>
/// Shows the way to the task at hand. Where it leads into another scene, the way out is marked; what is out of sight is pointed to from the
/// edge of the picture, along the way that one can walk, row or ride. A tap on the arrow goes there.
/// </summary>
[Requires(typeof(MapWays)), Requires(typeof(MapPeople))]
public sealed class TaskGuide : Component
{
    const float stepBefore = .4f, aboveStep = 1.6f;
    const float edge = 1.2f, upperEdge = 3.2f;

    /// <summary>Marks hang at the upper left or right.</summary>
    const float markAside = .6f, markAbove = 2.6f;

    const float secondsToLook = 1, secondsAtRest = 5, foot = .4f, finger = .7f;

    // At the lower right stands the button that shows whom one can talk to.
    static readonly Vector2 corner = new(3.4f, 4);

    /// <summary>The first four lead on to something else.</summary>
    enum GoalKind { WayOut, Stairs, Boat, Landing, Ground, Itself }

    [Authored] QuestSaveDataHolder _quests = null!;
    [Authored] QuestBook _book = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] Template _mark = null!;
    [Authored] Template _arrow = null!;
    [Authored] SceneObject _player = null!;
    [Authored] UIScreenStack _stack = null!;

    readonly List<SceneObject> marks = [];
    readonly List<CanvasHit> covers = [];

    StoryWays ways = null!;
    TaskGoals goals = null!;
    WayFinder wayFinder = null!;
    Crossing crossing = null!;
    SceneObject pointer = null!;
    TaskGoal[] found = [];
    string? next;
    Vector2? goal;
    GoalKind kind;
    CarrierInteractable? boat;
    Vector2[] way = [];
    double lastLook;
    Vector2 lookedFrom;

    protected override void OnStart()
    {
        (ways, goals) = (new StoryWays(_talks), new TaskGoals(_talks));
        wayFinder = new WayFinder(_player.Get<Collider>()!, LayerMask.Of(0, 2), moveableTag: "", round: 0);
        crossing = new Crossing(_player.Get<PotentialPassenger>()!, wayFinder);
        pointer = SceneObject.Instantiate(_arrow, Object);
        StoryConditions.Instance.Changed.Merge(_quests.CurrentObjective.AsUnitObservable()).Quiet(1).Prepend(Unit.Default)
            .Subscribe(_ => Refresh()).AddTo(this);
    }

    protected override void OnLateFrame()
    {
        if (WorldCamera.Current is not { } camera) return;
        if (App.Current.Time.Time - lastLook > (_player.Transform.Position.ToVector2() == lookedFrom ? secondsAtRest : secondsToLook)) LookForWay();
        var isInSight = goal is { } place && IsInSight(place, camera);
        pointer.Active = goal is not null && CanSetOut && (!isInSight || HasNoMark);
        if (!pointer.Active) return;
        if (isInSight) Point(pointer, goal!.Value + new Vector2(0, aboveStep), -Vector2.UnitY);
        else PointFromEdge(camera.Bounds);
        if (WalkOptions.Instance.ClickToMoveEnabled.Value && InputUtils.IsWorldTapped()
            && IsTapped(camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false)))) GoTo(goal!.Value);
    }

    bool CanSetOut => _stack.IsEmpty && !ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput;

    /// <summary>The arrow itself stands above it then, also where it can be seen.</summary>
    bool HasNoMark => kind is GoalKind.Stairs or GoalKind.Boat or GoalKind.Landing;

    /// <summary>On board the marks before a way out count as well. On foot a tap there already means the way itself.</summary>
    bool IsTapped(Vector2 point) =>
        (crossing.Ride is null ? [pointer] : marks.Append(pointer)).Any(x => x.Transform.Position.ToVector2().DistanceTo(point) <= finger);

    void GoTo(Vector2 place)
    {
        if (kind == GoalKind.Landing) crossing.LandAt(place);
        else if (crossing.Ride is not null) crossing.SteerTo(place);
        else if (kind == GoalKind.Boat) _player.Get<InteractionController>()?.GoAndInteract(boat!);
        else if (kind is GoalKind.WayOut or GoalKind.Stairs) _player.Get<ClickToMoveController>()?.GoThrough(place);
        else _player.Get<ClickToMoveController>()?.Meet(place, kind == GoalKind.Ground ? foot : Reach.Arm, Reach.Earshot);
    }

    /// <summary>
    /// Not while its mark is outside the picture, nor while the menu's button, the task or anything else on the screen lies over what shows the goal:
    /// its mark, a face or the arrow above it.
    /// </summary>
    bool IsInSight(Vector2 place, WorldCamera camera)
    {
        if (!camera.Bounds.Contains(place)) return false;
        if (kind == GoalKind.Itself && !(IsSeen(markAside) && IsSeen(-markAside))) return false;
        var shown = kind is GoalKind.WayOut or GoalKind.Ground ? place : place + new Vector2(0, aboveStep);
        EventSystem.Instance.Raycast(camera.WorldToScreen(shown), covers);
        return !covers.Exists(static x => x.Canvas!.Space == CanvasSpace.Screen);

        bool IsSeen(float aside) => camera.Bounds.Contains(place + new Vector2(aside, markAbove));
    }

    /// <summary>Where the way leaves the picture, or passes beneath what stands at its upper edge.</summary>
    void PointFromEdge(Bounds picture)
    {
        var open = picture with { Max = picture.Max - new Vector2(0, upperEdge) };
        var (from, towards) = (_player.Transform.Position.ToVector2(), goal!.Value);
        foreach (var turn in way)
        {
            if (!picture.Contains(turn) || open.Contains(from) && !open.Contains(turn))
            {
                towards = turn;
                break;
            }
            from = turn;
        }
        var share = MathF.Min(ShareWithin(from.X, towards.X, open.Min.X, open.Max.X), ShareWithin(from.Y, towards.Y, open.Min.Y, open.Max.Y));
        var at = Vector2.Clamp(Vector2.Lerp(from, towards, share), open.Min + new Vector2(edge), open.Max - new Vector2(edge, 0));
        if (at.X > picture.Max.X - corner.X && at.Y < picture.Min.Y + corner.Y) at.X = picture.Max.X - corner.X;
        Point(pointer, at, towards - at);
    }

    /// <summary>How much of the way lies before the border that it crosses; all of it where it crosses none.</summary>
    static float ShareWithin(float from, float towards, float min, float max)
    {
        if (from <= max && towards > max) return (max - from) / (towards - from);
        if (from >= min && towards < min) return (min - from) / (towards - from);
        return 1;
    }

    void Refresh()
    {
        var task = _quests.CurrentObjective.Value is { } objective ? _book.NextStepOf(objective, _quests) : null;
        var here = Object.Scene!.Path;
        (found, var nextScene) = task is null ? ([], null) : Search(task, here);
        MarkWay(nextScene);
        if (found.Length == 0) found = [.. marks.Select(static x => new TaskGoal(x.Transform.Position.ToVector2()))];
        LookForWay();
    }

    /// <summary>What the task goes on with here, or else the next scene on the way there.</summary>
    (TaskGoal[] Here, string? Next) Search(PlannedObjective task, string here)
    {
        foreach (var kind in (TaskGoalKind[])[TaskGoalKind.Now, TaskGoalKind.Later])
        {
            if (goals.Find(kind, task, here) is { Length: > 0 } all) return (all, null);
            if (NextTowards(kind) is { } next) return ([], next);
        }
        // What has to be searched for is not pointed to where it is.
        if (goals.Find(TaskGoalKind.Hidden, task, here).Length > 0) return ([], null);
        return ([], NextTowards(TaskGoalKind.Hidden) ?? ways.NextTowards(x => x == task.Place, here));

        string? NextTowards(TaskGoalKind kind) => ways.NextTowards(x => goals.Find(kind, task, x).Length > 0, here);
    }

    /// <summary>To the nearest goal, as everybody stands now; to one on another floor by the stairs.</summary>
    void LookForWay()
    {
        lastLook = App.Current.Time.Time;
        var here = lookedFrom = _player.Transform.Position.ToVector2();
        (goal, string? ride) = (null, null);
        foreach (var one in found)
        {
            var at = PlaceOf(one);
            if (StoryWays.WithinRoom(Get<TileMap>()!.Scene, Get<TileMap>()!.Room, at) is not { } place
                || goal is { } other && other.DistanceTo(here) <= place.DistanceTo(here)) continue;
            (goal, kind, ride) = (place, place == at ? KindOf(one) : GoalKind.Stairs, one.Ride);
        }
        if (goal is { } wanted) LookForCrossing(wanted, ride, here);
        // Where the way out lies beyond the water, one arrow to the boat is enough.
        foreach (var mark in marks) mark.Active = kind is not (GoalKind.Boat or GoalKind.Landing);
        way = goal is { } next ? [.. FindWay(here, next)] : [];
    }

    GoalKind KindOf(TaskGoal one)
    {
        if (marks.Count > 0) return GoalKind.WayOut;
        return one.IsGround ? GoalKind.Ground : GoalKind.Itself;
    }

    void LookForCrossing(Vector2 place, string? ride, Vector2 here)
    {
        boat = ride is null ? crossing.FindBoatTo(place, here) : crossing.FindRide(ride);
        if (boat is not null) (goal, kind) = (boat.Transform.Position.ToVector2(), GoalKind.Boat);
        if (crossing.Ride is null || IsEndOfRide(place)) return;
        if (crossing.FindLandingFor(place) is { } landing) (goal, kind) = (landing, GoalKind.Landing);
    }

    /// <summary>Whether the vehicle itself gets there, so that nobody has to land.</summary>
    bool IsEndOfRide(Vector2 place) => kind == GoalKind.Ground && crossing.GetsNear(place, foot);

    Queue<Vector2> FindWay(Vector2 here, Vector2 place) =>
        crossing.Ride?.Get<IOwnWays>()!.FindWay(here, place) ?? wayFinder.FindNear(here, place, Reach.Arm, float.PositiveInfinity) ?? [];

    Vector2 PlaceOf(TaskGoal one) => one.Person is { } who && Get<MapPeople>()!.IsHere(who)
        ? Get<MapPeople>()!.Find(who).Transform.Position.ToVector2()
        : RideAlong.PlaceOf(one.At, one.Motion);

    void MarkWay(string? scene)
    {
        if (scene == next) return;
        next = scene;
        foreach (var mark in marks) mark.Destroy();
        marks.Clear();
        if (scene is not null) marks.AddRange(Get<MapWays>()!.WaysTo(scene).Select(Mark));
    }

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
