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
