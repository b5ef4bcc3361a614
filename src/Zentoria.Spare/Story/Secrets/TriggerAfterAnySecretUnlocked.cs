/*
 * Fires on every secret discovered after the start, whichever it is, until its subscription is
 * disposed.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

public sealed class TriggerAfterAnySecretUnlocked : BaseTrigger
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    protected override void OnStart() => _secretSavedData.OnSecretDiscovered.Subscribe(_ => Trigger()).AddTo(this);
}
