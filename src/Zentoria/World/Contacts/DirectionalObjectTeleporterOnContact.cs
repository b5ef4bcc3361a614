using System.Collections;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Physics;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Transitions;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Walking;

namespace Zentoria.World.Contacts;

/// <summary>
/// A passage: whoever walks into it in its direction comes out elsewhere in the scene. Before another passage takes them, they
/// have to stop or turn: the way back is often next to where one arrives.
/// </summary>
public sealed class DirectionalObjectTeleporterOnContact : BaseTrigger, ITriggerStayListener, ITeleporter
{
    const double secondsCovered = 0.3;
    const int framesAtRest = 5;

    static readonly AppLocal<Arrival> arrival = new(static () => new Arrival());

    [Authored] SceneObject _destination = null!;
    [Authored] Direction2D _direction;
    [Authored] Optional<Direction2D> _destinationDirection = default;
    [Authored] string _tag = "Player";
    [Authored] bool _withFading = true;
    [Authored] GameSound? _teleportationSound = null;

    readonly Subject<Unit> onTeleport = new();
    AudioSource? soundSource;
    (SceneObject Place, Direction2D? Facing)? overriding;
    bool isCurrentCollisionTarget;
    SceneObject? teleported;

    public SceneObject Destination => overriding?.Place ?? _destination;
    public Observable<Unit> OnTeleport => onTeleport;

    /// <summary>The way one walks in.</summary>
    public Direction2D Direction { get => _direction; set => _direction = value; }

    /// <summary>Takes everybody, whichever way they walk in.</summary>
    public bool IsOpenToAllSides { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        soundSource = Get<AudioSource>();
    }

    protected override void OnTriggerEnter(Collider other) => isCurrentCollisionTarget |= other.Object.Tag == _tag;

    public void OnTriggerStay(Collider other)
    {
        if (isCurrentCollisionTarget && CanBeTeleported(other.Object) && IsWalkingIn(other.Object)) Teleport(other.Object);
    }

    protected override void OnTriggerExit(Collider other) => isCurrentCollisionTarget &= other.Object.Tag != _tag;

    /// <summary>Brings to its end what has begun, or the screen would stay covered.</summary>
    protected override void OnDisabled()
    {
        if (teleported == null) return;
        Arrive(teleported);
        Finish();
    }

    public void OverrideDestination(SceneObject destination, Direction2D? facing = null) => overriding = (destination, facing);

    public bool CanBeTeleported(SceneObject target) => teleported == null && target.Tag == _tag;

    /// <summary>Whichever way the target walks.</summary>
    public void Teleport(SceneObject target)
    {
        if (!CanBeTeleported(target)) return;
        target.Get<WalkManager>()?.Stop();
        teleported = target;
        StopRoutines();
        StartRoutine(TeleportRoutine(target));
    }

    bool IsWalkingIn(SceneObject target) =>
        target.GetInParents<DirectionDataContainer>() is { IsMoving.Value: true } walker && (IsOpenToAllSides || walker.CurrentDirection == _direction)
            && arrival.Value.Walker != walker;

    IEnumerator TeleportRoutine(SceneObject target)
    {
        if (_teleportationSound != null) soundSource?.PlayGameSound(_teleportationSound);
        Trigger(target);
        if (_withFading) ScreenFader.Instance?.FadeOut();
        onTeleport.OnNext(Unit.Default);
        if (_withFading) yield return Wait.Seconds(ScreenFader.Instance?.FadeOutDuration ?? 0);
        Arrive(target);
        yield return Wait.Seconds(secondsCovered);
        Finish();
    }

    void Arrive(SceneObject target)
    {
        target.Transform.Position = Destination.Transform.Position;
        if (target.GetInParents<DirectionDataContainer>() is { } walker)
        {
            var way = walker.CurrentDirection;
            walker.SetDirection(overriding?.Facing ?? _destinationDirection.Or(_direction));
            arrival.Value.Walker = walker;
            walker.IsMoving.Quiet(framesAtRest).Where(static x => !x).AsUnitObservable()
                .Merge(walker.DirectionProperty.Changes.Where(x => x != way).AsUnitObservable())
                .Take(1).Subscribe(static _ => arrival.Value.Walker = null).AddTo(walker);
        }
        target.Get<Interactor>()?.StopCurrentInteraction();
    }

    void Finish()
    {
        if (_withFading) ScreenFader.Instance?.FadeIn();
        teleported = null;
    }

    sealed class Arrival
    {
        /// <summary>Who has come out of a passage and not stopped since.</summary>
        public DirectionDataContainer? Walker;
    }
}
