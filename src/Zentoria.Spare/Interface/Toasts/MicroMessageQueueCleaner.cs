/*
 * Empties the toast queue a set delay after the trigger; without a manager at that moment nothing
 * happens.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Toasts;

public sealed class MicroMessageQueueCleaner : TriggerableAction
{
    [Authored] float _delaySec = 0;

    public override void Trigger(SceneObject? source) =>
        Later.Seconds(_delaySec, static () => MicroMessageManager.Instance?.ClearQueue()).AddTo(this);
}
