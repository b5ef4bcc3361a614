using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.SceneLoading;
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

    public bool IsMoving { get; private set; }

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
        if (_isEnabled && Now - startTime > _initDelay && InputUtils.IsTouchDown() && !EventSystem.Instance.IsPointerOverInterface())
            StartWalk();
    }

    protected override void OnLateFrame()
    {
        if (!IsMoving || Now - lastMovingTimeCheck < positionCheckSec) return;
        if (walkManager.GetPosition().DistanceTo(lastPositionCheck) < blockedDistanceCheck) Cancel();
        else TakeSample();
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
    public void Meet(Vector2 place, float distance)
    {
        if (!_isEnabled || !_usePathfinding || wayFinder.FindNear(walkManager.GetPosition(), place, distance, pathFinder) is not { } way) return;
        IsMoving = true;
        TakeSample();
        Start(way);
    }

    void StartWalk()
    {
        if (WorldCamera.Current is not { } camera) return;
        IsMoving = true;
        TakeSample();
        Start(wayFinder.Find(walkManager.GetPosition(), camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false)), _usePathfinding ? pathFinder : null));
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
