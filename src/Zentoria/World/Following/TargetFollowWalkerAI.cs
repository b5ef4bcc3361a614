using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Walking;

namespace Zentoria.World.Following;

/// <summary>Keeps behind another walker's back, at its pace, and joins it at once when it suddenly is elsewhere.</summary>
[Requires(typeof(WalkManager)), Requires(typeof(DirectionDataContainer))]
public sealed class TargetFollowWalkerAI : Component
{
    const float epsilon = 0.1f;
    const float teleportThreshold = 7;
    const float room = .25f;
    const float diagonal = .75f;

    static readonly Vector2 feet = new(0, .2f);
    static readonly LayerMask solid = LayerMask.Of(0, 2);

    [Authored] float _offsetUnitPosition = 1;
    [Authored] bool _pixelPerfectFromTarget = true;
    [Authored] bool _onStart = false;
    [Authored] SceneObject? _debugTarget = null;

    readonly ObservableValue<bool> isFollowing = new();
    readonly List<Collider> inTheWay = [];
    readonly List<ColliderHit> between = [];
    WalkManager? targetWalker;
    DirectionDataContainer? targetDirection;
    Vector2 wayToPlace;
    Vector2 nextDirection;
    Vector2? targetPreviousPosition;

    public ReadOnlyValue<bool> IsFollowingProperty => isFollowing;
    public bool IsFollowing => isFollowing.Value;

    /// <summary>Whoever is spoken to stays where they are, or they would go round to the back of the one who turns to them.</summary>
    public bool IsSpokenTo
    {
        get => field;
        set
        {
            field = value;
            if (value) OwnDirection.SetIsMoving(false);
        }
    }

    /// <summary>Whether it goes along with somebody, also while it waits.</summary>
    public bool HasTarget => targetWalker != null;

    WalkManager OwnWalker => Get<WalkManager>()!;
    DirectionDataContainer OwnDirection => Get<DirectionDataContainer>()!;

    protected override void OnStart()
    {
        if (_onStart && _debugTarget != null) FollowTarget(_debugTarget);
    }

    protected override void OnFrame()
    {
        if (!CanFollow()) return;
        wayToPlace = targetWalker!.GetPosition() + GetOffset(targetDirection!.CurrentDirection) - OwnWalker.GetPosition();
        nextDirection = GetNextDirection();
        if (_pixelPerfectFromTarget) Move(App.Current.Time.DeltaTime, useRB: false);
    }

    protected override void OnPhysicsStep()
    {
        if (!_pixelPerfectFromTarget && CanFollow()) Move(App.Current.Time.FixedDeltaTime, useRB: true);
    }

    public void FollowTarget(SceneObject target)
    {
        targetWalker = target.Get<WalkManager>();
        targetDirection = target.Get<DirectionDataContainer>();
        // It passes through its target and whatever stands between them, but one can still turn to it.
        SetSolid(false);
        isFollowing.SetValue(true);
        TakeSample();
    }

    public bool IsFollowingTarget(SceneObject target) => IsFollowing && targetWalker != null && targetWalker.Object == target;

    public void Stop()
    {
        OwnWalker.Stop();
        targetWalker = null;
        targetDirection = null;
        targetPreviousPosition = null;
        SetSolid(true);
        isFollowing.SetValue(false);
    }

    /// <summary>In the middle of a step they would go on treading on the spot.</summary>
    public void PauseFollowing()
    {
        isFollowing.SetValue(false);
        OwnDirection.SetIsMoving(false);
    }

    public void ResumeFollowing()
    {
        if (targetWalker != null) isFollowing.SetValue(true);
    }

    public bool IsTooFar() => GetTargetDeltaPosition() > teleportThreshold;

    public void TeleportOnTarget()
    {
        if (targetWalker != null) Transform.Position = targetWalker.Transform.Position;
    }

    public float GetDeltaSpeed(WalkManager target) => target.CurrentSpeed / OwnWalker.DefaultSpeed;

    public float GetTargetDeltaPosition() =>
        targetWalker != null && targetPreviousPosition is { } before ? targetWalker.GetPosition().DistanceTo(before) : 0;

    public bool IsTargetMoving() => targetPreviousPosition is null ? targetDirection!.IsMoving.Value : GetTargetDeltaPosition() > epsilon;

    /// <summary>
    /// Behind the back, or on another side where a wall or somebody is; beyond a rail only where there is no room on this side of it.
    /// In a nook only the one who leads finds room.
    /// </summary>
    public Vector2 GetOffset(Direction2D direction)
    {
        var behind = -direction.ToVector2() * _offsetUnitPosition;
        var aside = new Vector2(behind.Y, behind.X);
        Vector2? beyond = null;
        foreach (var place in (ReadOnlySpan<Vector2>)[behind, aside, -aside, (behind + aside) * diagonal, (behind - aside) * diagonal, -behind])
        {
            if (!HasRoom(place)) continue;
            if (!IsBeyondWall(place)) return place;
            beyond ??= place;
        }
        return beyond ?? Vector2.Zero;
    }

    bool HasRoom(Vector2 offset)
    {
        PhysicsSystem.Current.OverlapCircle(targetWalker!.GetPosition() + offset + feet, room, solid, inTheWay);
        foreach (var other in inTheWay)
            if (IsInTheWay(other)) return false;
        return true;
    }

    bool IsBeyondWall(Vector2 offset)
    {
        PhysicsSystem.Current.Raycast(targetWalker!.GetPosition() + feet, Vector2.Normalize(offset), offset.Length(), solid, between);
        foreach (var hit in between)
            if (IsInTheWay(hit.Collider)) return true;
        return false;
    }

    bool IsInTheWay(Collider other) => !other.IsTrigger && other.Object != targetWalker!.Object && other.Object != Object;

    /// <summary>Who it follows may leave the scene.</summary>
    bool CanFollow()
    {
        if (IsFollowing && targetWalker == null) Stop();
        return IsFollowing && !IsSpokenTo;
    }

    Vector2 GetNextDirection()
    {
        var isThere = wayToPlace.IsZero() || wayToPlace.Length() < epsilon && !IsTargetMoving();
        return isThere ? Vector2.Zero : Vector2.Normalize(wayToPlace);
    }

    void Move(float deltaTime, bool useRB)
    {
        if (IsTooFar()) TeleportOnTarget();
        else
        {
            // On a slow machine a whole step could carry it past its place, and back again for ever.
            var seconds = MathF.Min(deltaTime, wayToPlace.Length() / targetWalker!.CurrentSpeed);
            OwnWalker.StepTo(nextDirection, seconds, GetDeltaSpeed(targetWalker), useRB);
            if (nextDirection.IsZero()) OwnDirection.SetDirection(targetDirection!.CurrentDirection);
        }
        TakeSample();
    }

    void TakeSample() => targetPreviousPosition = targetWalker?.GetPosition();

    void SetSolid(bool isSolid)
    {
        if (Get<Collider>() is { } collider) collider.IsTrigger = !isSolid;
    }
}
