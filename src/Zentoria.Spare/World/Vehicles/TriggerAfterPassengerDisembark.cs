using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Vehicles;

public sealed class TriggerAfterPassengerDisembark : BaseTrigger
{
    [Authored] PassengerDisembarkationSpot _disembarkationSpot = null!;
    [Authored] PotentialPassenger _passenger = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) _disembarkationSpot.OnPassengerDisembark.Where(x => x.Passenger == _passenger).Subscribe(_ => Trigger()).AddTo(this);
    }
}
