/*
 * Fires for one secret, at most once per start.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

public sealed class TriggerAfterSecretUnlocked : BaseTrigger
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;

    protected override void OnStart()
    {
        // Firing at once and listening exclude each other; with the flag off, a secret found
        // earlier still leads to listening.
        if (_triggerOnStartIfCompleted && _secretSavedData.IsSecretFound(_secret)) Trigger();
        else _secretSavedData.OnSecretDiscovered.Where(x => x == _secret.Key).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
