using SkiaSharp;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;

namespace Zentoria.World.Vehicles;

/// <summary>Boards a vehicle.</summary>
public sealed class CarrierInteractable : Component, IInteractable, ITriggerable
{
    [Authored] Sprite? _image = null;
    [Authored] bool _impactInteractorDirection = true;
    [Authored] int _priority = 0;
    [Authored] PotentialPassenger[] _passengers = [];
    /// <summary>How near passengers must stand to board; 0 for any distance.</summary>
    [Authored] float _boardingDistance = 0;

    readonly Subject<Unit> onInteractionFinished = new();
    PassengerCarrier carrier = null!;

    public Sprite? Image => _image;
    public bool IsImpactingInteractorDirection => _impactInteractorDirection;
    public int Priority => _priority;
    public SKColor Color => SKColors.White;
    public Observable<Unit> OnInteractionFinished => onInteractionFinished;

    /// <summary>Nobody gets on what they sit on.</summary>
    public bool IsReady => !carrier.ContainsPlayer();

    Transform IInteractable.Transform => Transform;

    protected override void OnCreated() => carrier = GetInParents<PassengerCarrier>()!;

    /// <summary>For vehicles that are made for a scene.</summary>
    public void OverridePassengers(params PotentialPassenger[] passengers) => _passengers = passengers;

    public void PreInteractionAction(Interactor interactor) { }

    public Observable<Unit> InteractionAction(Interactor interactor)
    {
        Boarding();
        onInteractionFinished.OnNext(Unit.Default);
        return Observable.Return(Unit.Default);
    }

    public void CancelInteraction() { }

    public void Trigger(SceneObject? source) => Boarding();

    public bool HasNoEffect() => _passengers.Length == 0;

    public void Boarding()
    {
        foreach (var passenger in _passengers)
            if (IsPassengerAllowedToBoard(passenger)) carrier.AddPassenger(passenger, passenger.CurrentCarrier?.GetBoardedInfo(passenger));
    }

    public bool IsPassengerAllowedToBoard(PotentialPassenger passenger) =>
        _boardingDistance.IsAlmostZero() || passenger.Transform.Position.ToVector2().DistanceTo(Transform.Position.ToVector2()) <= _boardingDistance;
}
