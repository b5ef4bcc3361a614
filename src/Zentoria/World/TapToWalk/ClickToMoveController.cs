using Zentoria.Engine.Canvas.Events;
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
    const float blockedDistanceCheck = 0.1f;
    const double positionCheckSec = 0.5;
    const double doubleClickSec = 0.5;
    const float doubleClickWidth = 20;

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
    double lastPress = double.MinValue;
    Vector2 lastPressPlace;
    /// <summary>Looks for a way round whoever has stepped into it.</summary>
    Func<Queue<Vector2>?>? findDetour;

    public bool IsMoving { get; private set; }

    /// <summary>
    /// Whether this frame's press is the second half of a double click. The first has said it all, be it to a button that went away with it,
    /// or to somebody whom the picture has moved from under the pointer.
    /// </summary>
    public bool IsPressDoubled { get; private set; }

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
        IsPressDoubled = InputUtils.IsTouchDown() && IsDoubled();
        // A scene may have begun in this very frame, and would wait for ever for whoever is sent elsewhere.
        if (_isEnabled && Now - startTime > _initDelay && !ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput && InputUtils.IsTouchDown() && !IsPressDoubled && !EventSystem.Instance.IsPointerOverInterface())
            StartWalk();
    }

    bool IsDoubled()
    {
        var (now, place) = (App.Current.Time.UnscaledTime, InputUtils.GetMouseUIPosition(false));
        if (now - lastPress < doubleClickSec && place.DistanceTo(lastPressPlace) < doubleClickWidth) return true;
        (lastPress, lastPressPlace) = (now, place);
        return false;
    }

    protected override void OnLateFrame()
    {
        if (!IsMoving || Now - lastMovingTimeCheck < positionCheckSec) return;
        var isBlocked = walkManager.GetPosition().DistanceTo(lastPositionCheck) < blockedDistanceCheck;
        TakeSample();
        if (!isBlocked) return;
        var detour = findDetour?.Invoke();
        findDetour = null;
        if (detour is not null) GoOn(detour);
        else Cancel();
    }

    public void Cancel()
    {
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

    /// <summary>Goes on to where whoever was tapped can be met, which may be another side of a counter than the tapped point.</summary>
    /// <returns>Whether a way leads so near.</returns>
    public bool Meet(Vector2 place, float distance)
    {
        if (!_isEnabled || !_usePathfinding || wayFinder.FindNear(walkManager.GetPosition(), place, distance, pathFinder) is not { } way) return false;
        IsMoving = true;
        TakeSample();
        Start(way);
        findDetour = () => wayFinder.FindNear(walkManager.GetPosition(), place, distance, pathFinder);
        return true;
    }

    void StartWalk()
    {
        if (WorldCamera.Current is not { } camera) return;
        IsMoving = true;
        TakeSample();
        var place = camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false));
        Start(wayFinder.Find(walkManager.GetPosition(), place, _usePathfinding ? pathFinder : null));
        findDetour = _usePathfinding ? () => wayFinder.FindDetour(walkManager.GetPosition(), place, pathFinder) : null;
    }

    void Start(Queue<Vector2> way)
    {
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
        walk.Disposable = walkManager.WalkTo(next, WalkOptions.Instance.WalkSpeedMultiplier).Subscribe(_ => GoOn(way));
    }

    void Complete()
    {
        walkCompleted.OnNext(true);
        IsMoving = false;
        PhysicsSystem.Current.OverlapCircle(walkManager.GetPosition(), teleporterCheckRadius, _layersForRaycast, found);
        var teleporter = found.Select(static x => x.Get<ITeleporter>()).FirstOrDefault(static x => x is not null);
        if (teleporter?.CanBeTeleported(Object) == true) teleporter.Teleport(Object);
    }

    void TakeSample() => (lastMovingTimeCheck, lastPositionCheck) = (Now, walkManager.GetPosition());
}
