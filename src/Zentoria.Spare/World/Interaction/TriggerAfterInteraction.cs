/*
 * Fires each time the interactable on its own object reports that an interaction has finished.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Interaction;

public sealed class TriggerAfterInteraction : BaseTrigger
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Get<IInteractable>()!.OnInteractionFinished.Subscribe(_ => Trigger()).AddTo(this);
    }
}
