/*
 * Fires each time the auto interactor on its parents starts an interaction.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Interaction;

public sealed class OnAutoInteractionTrigger : BaseTrigger
{
    protected override void OnStart() => GetInParents<AutoInteractor>()!.OnAutoInteractionStarted.Subscribe(_ => Trigger()).AddTo(this);
}
