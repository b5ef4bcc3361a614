/*
 * Fires each time the interactable beside it finishes, subscribing at creation after the base has
 * set itself up.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Things;

[Requires(typeof(ObjectInteractable))]
public sealed class TriggerAfterObjectInteraction : BaseTrigger
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Get<ObjectInteractable>()!.OnInteractionFinished.Subscribe(_ => Trigger()).AddTo(this);
    }
}
