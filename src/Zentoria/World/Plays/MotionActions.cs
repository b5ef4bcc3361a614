using Zentoria.Engine.Animation;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Cameras;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.World.Plays;

/// <summary>
/// Has somebody walk round what is in the way. What cannot be walked round is walked through: no scene waits for ever.
/// </summary>
/// <param name="listener">Stands there and looks on.</param>
public sealed class WayAction(WalkManager walker, TileMap map, Func<Vector2> findDestination, float pace, SceneObject? listener = null) : BaseAction
{
    const float cellSize = .5f;
    const float detour = 4;
    const float shoulder = .75f;
    const float elbowRoom = 1.1f;

    Vector2? destination;
    bool isOver;

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        var collider = walker.Get<Collider>()!;
        walker.Get<PersonRenderer>()!.Nearer = 0;
        var walk = Observable.Return(Unit.Default);
        destination ??= findDestination();
        // Who comes from another room is there at once: nobody would see them walk.
        if (!map.Room.Bounds.Contains(walker.GetPosition()) && map.Room.Bounds.Contains(destination.Value)) Arrive();
        else foreach (var point in FindWay(collider, walker.GetPosition(), destination.Value))
            walk = walk.Then(_ => isOver ? Observable.Return(Unit.Default) : walker.WalkTo(point, pace).Merge(WhenGone()).Take(1));
        return walk.Do(onSubscribe: () => collider.Enabled = false, onCompleted: _ => Arrive(), onDispose: () => collider.Enabled = true);
    }

    public override void SkipAction()
    {
        destination ??= findDestination();
        isOver = true;
        walker.Stop();
        Arrive();
    }

    /// <summary>The story may take somebody away while they walk, and they would never arrive.</summary>
    Observable<Unit> WhenGone() => Observable.EveryUpdate().Where(_ => !walker.IsActiveAndEnabled);

    /// <summary>Walkers stop a little before they are there.</summary>
    void Arrive() => walker.Transform.Position = new Vector3(destination!.Value, walker.Transform.Position.Z);

    /// <summary>The corners that are left when every straight stretch is walked straight.</summary>
    List<Vector2> FindWay(Collider collider, Vector2 from, Vector2 to)
    {
        var points = map.Floor.IsFree(from, to) ? [] : new AStarLocalPathfinder(cellSize, detour, LayerMask.Of(0), collider).GetPath(from, to)?.ToList() ?? [];
        points.Add(to);
        var way = new List<Vector2>();
        var at = from;
        for (var i = 0; i + 1 < points.Count; i++)
            if (!map.Floor.IsFree(at, points[i + 1])) way.Add(at = points[i]);
        way.Add(to);
        if (listener is not null) GoRound(listener.Transform.Position.ToVector2(), from, way);
        return way;
    }

    void GoRound(Vector2 somebody, Vector2 from, List<Vector2> way)
    {
        for (var i = 0; i < way.Count; from = way[i++])
        {
            var (to, stretch) = (way[i], way[i] - from);
            var ahead = Vector2.Normalize(stretch);
            var passed = Vector2.Dot(somebody - from, ahead);
            if (passed <= 0 || passed >= stretch.Length() - shoulder || (from + ahead * passed).DistanceTo(somebody) >= shoulder) continue;
            var aside = new Vector2(-ahead.Y, ahead.X) * elbowRoom;
            var sides = new[] { somebody + aside, somebody - aside }.Where(x => map.Floor.IsFree(from, x) && map.Floor.IsFree(x, to)).ToArray();
            if (sides.Length > 0) way.Insert(i++, sides.MinBy(x => from.DistanceTo(x) + x.DistanceTo(to)));
        }
    }
}

/// <summary>The way of somebody with a bicycle.</summary>
public sealed class RideAction(WayAction way, PlayStage stage, SceneObject who, Func<Vector2> to) : BaseAction
{
    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        stage.MountBicycle(who, isGoingLeft: to().X < who.Transform.Position.X);
        return way.PerformAction(previousAction);
    }

    public override void SkipAction() => way.SkipAction();
}

/// <summary>Shows somebody who acts where the player's surroundings end, or what lies over the picture would hide them.</summary>
/// <param name="goal">Where they go now.</param>
public sealed class WatchAction(CameraTargetFollowerWithinConstraintArea camera, TileMap map, SceneObject who, bool speaks = false, bool hasBubble = false,
    Func<Vector2>? goal = null) : BaseAction
{
    const string playerTag = "Player";
    const float duration = .8f;
    const float side = 1.5f;
    /// <summary>In a picture that has come nearer people are larger, but the bars are not.</summary>
    const float crown = 2.05f;
    const float upperBar = 1.35f;
    const float bubble = 2.9f;
    const float bar = 2;
    const float box = 6.2f;

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        if (camera.Target == who || !who.ActiveInHierarchy || !map.Room.Bounds.Contains(who.Transform.Position.ToVector2()))
            return Observable.Return(Unit.Default);
        if (IsInSight(who.Transform.Position.ToVector2()) && (goal is null || IsInSight(goal()))) return Observable.Return(Unit.Default);
        camera.SetTarget(who, duration, Ease.InOutSine);
        return Observable.Timer(TimeSpan.FromSeconds(duration));
    }

    public override void SkipAction()
    {
        if (who.Tag == playerTag) camera.SetTarget(who);
    }

    bool IsInSight(Vector2 place)
    {
        if (WorldCamera.Current is not { } view) return false;
        // Room for the box of a talk pushes out of the picture whoever is high up in it.
        var seen = speaks ? camera.ViewOnceCovered(CameraRoomForTalks.BoxHeight) : view.Bounds;
        var scale = view.Size / CameraView.UsualSize;
        var isBehindPortrait = place.X < seen.Min.X + CameraRoomForTalks.PortraitWidth * scale;
        var above = hasBubble ? upperBar + bubble : upperBar;
        var below = !speaks ? bar : isBehindPortrait ? CameraRoomForTalks.PortraitHeight : box;
        return place.X >= seen.Min.X + side && place.X <= seen.Max.X - side
            && place.Y <= seen.Max.Y - above * scale - crown && place.Y > seen.Min.Y + below * scale;
    }
}

/// <summary>Moves the picture to a place, or back to the player.</summary>
public sealed class LookAction(CameraTargetFollowerWithinConstraintArea camera, SceneObject at) : BaseAction
{
    const float duration = 1.4f;

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        if (camera.Target == at) return Observable.Return(Unit.Default);
        camera.SetTarget(at, duration, Ease.InOutSine);
        return Observable.Timer(TimeSpan.FromSeconds(duration));
    }

    public override void SkipAction() => camera.SetTarget(at);
}

/// <summary>Cuts to a picture in which everybody is larger, until the scene is over.</summary>
public sealed class ComeCloserAction(CameraDistance camera, PlayStage stage) : BaseAction
{
    /// <summary>The picture goes to the player first: only then is it known who else is in it.</summary>
    const int framesToSettle = 2;

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        SkipAction();
        return Observable.TimerFrame(framesToSettle);
    }

    public override void SkipAction()
    {
        stage.AtTheEnd(camera.GoBack);
        camera.ComeCloser();
    }
}

/// <summary>Turns to whoever is meant, wherever they stand by then.</summary>
/// <param name="onlyOnFoot">Whoever sits listens as they sit.</param>
public sealed class TurnToAction(SceneObject who, SceneObject other, bool onlyOnFoot = false) : InstantAction
{
    public override void SkipAction()
    {
        var (looks, place) = (who.Get<DirectionDataContainer>()!, other.Transform.Position.ToVector2());
        if (!onlyOnFoot) looks.SetDirection(place - who.Transform.Position.ToVector2());
        else if (who.Get<PotentialPassenger>() is not { CurrentCarrier: not null }) looks.TurnTo(place);
    }
}

public sealed class HopAction(SceneObject who, int times) : BaseAction
{
    const float height = .35f;
    const float halfHop = .11f;

    Tween? hop;

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        var place = who.Transform;
        hop = TweenRunner.Current.To(place, static x => x.Position.Y, static (x, y) => x.Position = x.Position with { Y = y },
            place.Position.Y + height, halfHop)
            .WithEase(Ease.OutQuad).WithLoops(2 * times, LoopKind.BackAndForth);
        return Observable.Timer(TimeSpan.FromSeconds((2 * times + 1) * halfHop));
    }

    public override void SkipAction() => hop?.Complete();
}

/// <summary>Has somebody turn once round.</summary>
public sealed class SpinAction(DirectionDataContainer who) : BaseAction
{
    const double secondsEach = .13;

    static readonly Direction2D[] round = [Direction2D.Left, Direction2D.Up, Direction2D.Right, Direction2D.Down];

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        var turn = Observable.Return(Unit.Default);
        foreach (var direction in round) turn = turn.Then(_ => Turn(direction));
        return turn;
    }

    public override void SkipAction() => who.SetDirection(round[^1]);

    Observable<Unit> Turn(Direction2D direction)
    {
        who.SetDirection(direction);
        return Observable.Timer(TimeSpan.FromSeconds(secondsEach));
    }
}
