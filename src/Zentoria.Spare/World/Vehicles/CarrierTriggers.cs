using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Vehicles;

public sealed class TriggerAfterPassengerBoardInCarrier : BaseTrigger
{
    [Authored] PassengerCarrier _carrier = null!;
    [Authored] PotentialPassenger? _passenger = null;

    protected override void OnStart()
    {
        if (HasNoEffect() || _passenger is null) return;
        _carrier.Passengers.Added.Where(x => ReferenceEquals(x.Value, _passenger)).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class TriggerAfterPassengerDisembarkFromCarrier : BaseTrigger
{
    [Authored] PassengerCarrier _carrier = null!;
    [Authored] PotentialPassenger _passenger = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) _carrier.Passengers.Removed.Where(x => x.Value.Object == _passenger.Object).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class TriggerAfterPassengerDisembark : BaseTrigger
{
    [Authored] PassengerDisembarkationSpot _disembarkationSpot = null!;
    [Authored] PotentialPassenger _passenger = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) _disembarkationSpot.OnPassengerDisembark.Where(x => x.Passenger == _passenger).Subscribe(_ => Trigger()).AddTo(this);
    }
}
