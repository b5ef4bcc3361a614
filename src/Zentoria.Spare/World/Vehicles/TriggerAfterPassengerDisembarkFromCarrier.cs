using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Vehicles;

public sealed class TriggerAfterPassengerDisembarkFromCarrier : BaseTrigger
{
    [Authored] PassengerCarrier _carrier = null!;
    [Authored] PotentialPassenger _passenger = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) _carrier.Passengers.Removed.Where(x => x.Value.Object == _passenger.Object).Subscribe(_ => Trigger()).AddTo(this);
    }
}
