using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Walking;

namespace Zentoria.World.TapToWalk;

/// <summary>Walks to where the player taps or clicks in the world.</summary>
[Requires(typeof(WalkManager))]
public sealed class ClickToMoveController : Component
{
    const float teleporterCheckRadius = 1;
    const float doorstep = .6f;
    const float blockedDistanceCheck = 0.1f;
    const double positionCheckSec = 0.5;
    // Whoever strolls about stands in the way for a moment, and again further on.
    const int mostDetours = 6;

    [Authored] LayerMask _layersForRaycast = default;
    [Authored] float _round = 0.25f;
    [Authored] Vector2 _deltaPosition = default;
    [Authored] string _moveableTag = "moveable";
    [Authored] float _initDelay = 0;
    [Authored] bool _usePathfinding = true;
    [Authored] float _pathfindingCellSize = 0.5f;
    [Authored] float _pathfindingAreaMinSize = 1;
    [Authored] bool _isEnabled = true;

    readonly SerialDisposable walk = new();
    readonly Subject<Vector2> startsToMoveTo = new();
    readonly Subject<bool> walkCompleted = new();
    readonly List<Collider> found = [];
    WalkManager walkManager = null!;
    WayFinder wayFinder = null!;
    AStarLocalPathfinder pathFinder = null!;
    double startTime;
    double lastMovingTimeCheck;
    Vector2 lastPositionCheck;
    /// <summary>A tap of this frame that nobody has taken for somebody or something yet.</summary>
    Vector2? tapped;
    Vector2 start;
    /// <summary>The tapped ground; none on the way to somebody.</summary>
    Vector2? destination;
    /// <summary>Looks for a way round whoever has stepped into it.</summary>
    Func<Queue<Vector2>?>? findDetour;
    int detours;

    public bool IsMoving { get; private set; }

    /// <summary>Somebody has stepped into the way.</summary>
    public bool IsHeldUp => IsMoving && detours > 0;

    public Observable<Vector2> StartsToMoveToObservable => startsToMoveTo;

    /// <summary>True at the target, false when the walk was given up.</summary>
    public Observable<bool> WalkCompleted => walkCompleted;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        walk.AddTo(this);
        walkManager = Get<WalkManager>()!;
        var collider = Get<Collider>()!;
        wayFinder = new WayFinder(collider, _layersForRaycast, _moveableTag, _round);
        pathFinder = new AStarLocalPathfinder(_pathfindingCellSize, _pathfindingAreaMinSize, _layersForRaycast, collider);
        startTime = Now;
    }

    protected override void OnFrame()
    {
        if (!WalkOptions.Instance.ClickToMoveEnabled.Value)
        {
            IsMoving = false;
            return;
        }
        // A scene may have begun in this very frame, and would wait for ever for whoever is sent elsewhere.
        if (!_isEnabled || Now - startTime <= _initDelay || ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput || !InputUtils.IsWorldTapped())
            return;
        if (WorldCamera.Current is not { } camera) return;
        tapped = camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false));
        IsMoving = true;
        TakeSample();
    }

    protected override void OnLateFrame()
    {
        if (tapped is { } place) WalkTo(_layersForRaycast.Contains(0) ? FindGround(place) : place);
        if (!IsMoving || Now - lastMovingTimeCheck < positionCheckSec) return;
        var isBlocked = walkManager.GetPosition().DistanceTo(lastPositionCheck) < blockedDistanceCheck;
        TakeSample();
        if (!isBlocked) return;
        if (detours++ == mostDetours) Cancel();
        else if (findDetour?.Invoke() is { } detour) GoOn(detour);
        // On the way to somebody one waits until the others have made room.
        else if (destination is not null) Cancel();
    }

    /// <summary>Whoever taps a door, stairs or a train wants to go there, and whoever taps a house to its front.</summary>
    Vector2 FindGround(Vector2 tapped)
    {
        if (WaysOut.FindDrawn(tapped) is { } drawn) return drawn.Bounds.Center;
        WaysOut.FindMeant(walkManager.GetPosition(), tapped, _layersForRaycast, found);
        return found.Count > 0 ? tapped : Houses.FrontOf(tapped, walkManager.GetPosition()) ?? tapped;
    }

    public void Cancel()
    {
        tapped = null;
        walk.Disposable = null;
        walkManager.Stop();
        walkCompleted.OnNext(false);
        IsMoving = false;
    }

    public void Enable(bool enable)
    {
        _isEnabled = enable;
        if (!enable && IsMoving) Cancel();
    }

    /// <summary>Goes to where whoever was tapped can be met, which may be another side of a counter than the tapped point.</summary>
    /// <param name="farthest">From so far they are met where one gets no nearer.</param>
    /// <param name="sightAt">How well one sees at a place who meets whom.</param>
    /// <returns>Whether a way leads so near.</returns>
    public bool Meet(Vector2 place, float distance, float farthest, Func<Vector2, Sight>? sightAt = null) =>
        GoNear(place, distance, farthest, destination: null, sightAt);

    /// <summary>Goes to a door, a road or stairs, however far, and through.</summary>
    public void GoThrough(Vector2 wayOut)
    {
        if (!GoNear(wayOut, doorstep, doorstep, destination: wayOut)) WalkTo(wayOut);
    }

    bool GoNear(Vector2 place, float distance, float farthest, Vector2? destination, Func<Vector2, Sight>? sightAt = null)
    {
        if (!_isEnabled || !_usePathfinding || FindWay() is not { } way) return false;
        IsMoving = true;
        TakeSample();
        Start(way, FindWay, destination);
        return true;

        Queue<Vector2>? FindWay() => wayFinder.FindNear(walkManager.GetPosition(), place, distance, farthest, sightAt);
    }

    public void WalkTo(Vector2 place)
    {
        IsMoving = true;
        TakeSample();
        if (Get<IOwnWays>() is { } ways) Start(ways.FindWay(walkManager.GetPosition(), place), findDetour: null, place);
        else Start(wayFinder.Find(walkManager.GetPosition(), place, _usePathfinding ? pathFinder : null),
            _usePathfinding ? () => wayFinder.FindRound(walkManager.GetPosition(), place, pathFinder) : null, place);
    }

    void Start(Queue<Vector2> way, Func<Queue<Vector2>?>? findDetour, Vector2? destination)
    {
        (tapped, start, detours) = (null, walkManager.GetPosition(), 0);
        (this.findDetour, this.destination) = (findDetour, destination);
        startsToMoveTo.OnNext(way.Last());
        GoOn(way);
    }

    void GoOn(Queue<Vector2> way)
    {
        if (!way.TryDequeue(out var next))
        {
            Complete();
            return;
        }
        if (way.Count == 0) next += _deltaPosition;
        // Where it stands already it goes on from at once, and the next walk has taken the place of this one.
        var leg = new SingleAssignmentDisposable();
        walk.Disposable = leg;
        leg.Disposable = walkManager.WalkTo(next, WalkOptions.Instance.WalkSpeedMultiplier).Subscribe(_ => GoOn(way));
    }

    /// <summary>Whoever walked to a way out goes out.</summary>
    void Complete()
    {
        walkCompleted.OnNext(true);
        IsMoving = false;
        if (destination is not { } place) return;
        WaysOut.FindMeant(start, place, _layersForRaycast, found);
        var wayOut = found.Find(x => x.ClosestPoint(walkManager.GetPosition()).DistanceTo(walkManager.GetPosition()) <= teleporterCheckRadius);
        if (wayOut?.Get<ITeleporter>() is { } teleporter && teleporter.CanBeTeleported(Object)) teleporter.Teleport(Object);
    }

    void TakeSample() => (lastMovingTimeCheck, lastPositionCheck) = (Now, walkManager.GetPosition());
}
