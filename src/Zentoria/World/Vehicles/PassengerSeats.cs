using Zentoria.Engine.World.Drawing;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Following;

namespace Zentoria.World.Vehicles;

public sealed class PassengerSeat : Component
{
    [Authored] WorldLayer _layer = WorldLayer.Standing;

    public void SeatOn(IPassenger passenger)
    {
        passenger.Object.SetParent(Object);
        passenger.Object.Transform.LocalPosition = Vector3.Zero;
        passenger.SetSortingLayer(_layer);
    }
}

/// <summary>Keeps a seat behind the first one, whichever way the vehicle goes.</summary>
public sealed class SeatBehind : Component
{
    [Authored] Vector2 _distance = Vector2.One;

    Vector2 first;

    protected override void OnStart()
    {
        first = Transform.LocalPosition.ToVector2();
        GetInParents<DirectionDataContainer>()!.DirectionProperty.Subscribe(
            x => Transform.LocalPosition = new Vector3(first - x.ToVector2() * _distance, 0)).AddTo(this);
    }
}

/// <summary>Gives everybody on board the seat of their number.</summary>
public sealed class PassengersSeater : Component
{
    [Authored] PassengerSeat[] _seats = [];

    PassengerCarrier carrier = null!;

    protected override void OnCreated() => carrier = GetInParents<PassengerCarrier>()!;

    protected override void OnEnabled()
    {
        foreach (var passenger in carrier.Passengers) PutPassengerOnSeat(passenger);
        carrier.Passengers.Added.Subscribe(x => PutPassengerOnSeat(x.Value)).AddToEnabled(this);
    }

    public void PutPassengerOnSeat(IPassenger passenger)
    {
        if (passenger.SeatIndex < _seats.Length) _seats[passenger.SeatIndex].SeatOn(passenger);
        else Log.Warning($"{Object.HierarchyName} has no seat {passenger.SeatIndex} for {passenger.Object.Name}. Add a PassengerSeat to its seats.");
    }
}

/// <summary>From the first boarding on, everybody faces where the vehicle does.</summary>
[Requires(typeof(PassengerCarrier)), Requires(typeof(DirectionDataContainer))]
public sealed class PassengersDirectionSetter : Component
{
    protected override void OnCreated()
    {
        var carrier = Get<PassengerCarrier>()!;
        var facing = Get<DirectionDataContainer>()!.DirectionProperty;
        carrier.Passengers.CountValue.Changes.CombineLatest(facing, static (_, direction) => direction).EndOfFrame().Subscribe(direction =>
        {
            foreach (var passenger in carrier.Passengers) passenger.DirectionData?.SetDirection(direction);
        }).AddTo(this);
    }
}

/// <summary>Whoever rides does not run after anybody.</summary>
public sealed class FollowMuterInsideCarrier : Component
{
    protected override void OnStart()
    {
        if (GetInParents<PotentialPassenger>() is not { } passenger || GetInParents<TargetFollowWalkerAI>() is not { } follower) return;
        passenger.OnBoardEvent.Subscribe(_ => follower.PauseFollowing()).AddTo(this);
        passenger.OnUnBoardEvent.Subscribe(_ => follower.ResumeFollowing()).AddTo(this);
    }
}
