using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Walking;

/// <summary>Moves a character: step by step under somebody's control, or by itself towards a destination.</summary>
[Requires(typeof(Body))]
public sealed class WalkManager : Component
{
    public const float DeltaPosition = 0.05f;
    const float endlessWay = 9999;
    const float leastSlide = .01f;

    public static Vector2 NoDestination => new(float.MaxValue);

    [Authored] float _defaultSpeed = 10;

    readonly Subject<Unit> reachedCurrentDestination = new();
    Body body = null!;
    DirectionDataContainer? directionData;
    Vector2 currentDestination = NoDestination;
    bool paused;
    Vector2? slidFrom;
    float speedFactor = 1;
    float environmentSpeedFactor = 1;

    public float DefaultSpeed => _defaultSpeed;
    public float CurrentSpeed => speedFactor * _defaultSpeed * environmentSpeedFactor;

    /// <summary>Arrived, or stopped on the way.</summary>
    public Observable<Unit> ReachedCurrentDestinationObservable => reachedCurrentDestination;

    /// <summary>Whether it slides on by itself; nobody steers meanwhile.</summary>
    public bool IsSliding { get; private set; }

    bool HasDestination => currentDestination != NoDestination;

    protected override void OnCreated()
    {
        body = Get<Body>()!;
        directionData = Get<DirectionDataContainer>();
    }

    protected override void OnPhysicsStep()
    {
        if (!HasDestination || paused) return;
        if (ReachedDestination() || IsSliding && slidFrom?.DistanceTo(GetPosition()) < leastSlide)
        {
            Stop();
            return;
        }
        slidFrom = GetPosition();
        var way = currentDestination - GetPosition();
        var distance = way.Length();
        var seconds = App.Current.Time.FixedDeltaTime;
        // A whole step could carry it past the destination, and back again for ever.
        if (CurrentSpeed * seconds > distance) seconds = distance / CurrentSpeed;
        StepTo(way / distance, seconds, usingRB: true);
    }

    public Vector2 GetPosition() => Transform.Position.ToVector2();

    public bool ReachedDestination() => IsAt(currentDestination);

    public void StepTo(Vector2 direction, float deltaT, float speedFactor, bool usingRB)
    {
        this.speedFactor = speedFactor;
        StepTo(direction, deltaT, usingRB);
    }

    /// <param name="direction">Of length 1, or zero to stand.</param>
    /// <param name="usingRB">Held back by what is in the way.</param>
    public void StepTo(Vector2 direction, float deltaT, bool usingRB)
    {
        var velocity = direction * CurrentSpeed;
        if (velocity.IsZero())
        {
            directionData?.SetIsMoving(false);
            return;
        }
        var step = velocity * deltaT;
        if (usingRB) body.MoveTo(body.Position + step, findsDoors: !HasDestination);
        else Transform.Position += new Vector3(step, 0);
        directionData?.SetIsMoving(true);
        directionData?.SetDirection(direction);
    }

    public Observable<Unit> Walk(Vector2 deltaPosition, float speedFactor) => WalkTo(GetPosition() + deltaPosition, speedFactor);

    /// <summary>Walks there at once; the answer only tells of the arrival, or of a stop on the way.</summary>
    public Observable<Unit> WalkTo(Vector2 destination, float speedFactor)
    {
        currentDestination = destination;
        IsSliding = false;
        this.speedFactor = speedFactor;
        if (ReachedDestination())
        {
            // Or whoever is put elsewhere in the next moment would walk back here.
            Stop();
            return Observable.Return(Unit.Default);
        }
        // It may arrive, be stopped or sent elsewhere before the end of this frame, when nobody listens yet.
        return Observable.YieldFrame(App.Current.EndOfFrame)
            .Then(_ => IsAt(destination) || currentDestination != destination ? Observable.Return(Unit.Default) : reachedCurrentDestination.Take(1));
    }

    /// <summary>Walks on until something stops it.</summary>
    public void WalkTo(Direction2D direction, float speedFactor)
    {
        IsSliding = false;
        this.speedFactor = speedFactor;
        currentDestination = GetPosition() + direction.ToVector2() * endlessWay;
    }

    /// <summary>Slides on by itself until something is in the way.</summary>
    public void Slide(Direction2D direction, float speedFactor)
    {
        WalkTo(direction, speedFactor);
        (IsSliding, slidFrom) = (true, null);
    }

    public void Pause()
    {
        if (paused) return;
        directionData?.SetIsMoving(false);
        paused = true;
    }

    public void Resume()
    {
        if (!paused) return;
        paused = false;
        if (HasDestination) directionData?.SetIsMoving(true);
    }

    public void Stop()
    {
        directionData?.SetIsMoving(false);
        paused = IsSliding = false;
        currentDestination = NoDestination;
        reachedCurrentDestination.OnNext(Unit.Default);
    }

    public void SetEnvironmentSpeedFactor(float factor) => environmentSpeedFactor = factor;

    public void ResetEnvironmentSpeedFactor() => environmentSpeedFactor = 1;

    bool IsAt(Vector2 destination) => GetPosition().DistanceTo(destination) <= DeltaPosition;
}
