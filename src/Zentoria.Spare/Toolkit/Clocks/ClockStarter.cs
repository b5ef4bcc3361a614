/*
 * Starts the clock found among its parents, which must exist.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Clocks;

public sealed class ClockStarter : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GetInParents<ClockUpdater>()!.StartClock();
}
