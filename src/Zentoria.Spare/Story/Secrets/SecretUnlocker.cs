/*
 * Unlocks its secret and saves at once when triggered; a secret already found makes the action
 * report that it has no effect.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

public sealed class SecretUnlocker : TriggerableAction
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    public override void Trigger(SceneObject? source) => _secretSavedData.UnlockSecret(_secret, save: true);

    public override bool HasNoEffect() => _secretSavedData.IsSecretFound(_secret);
}
