/*
 * Scene components around secrets: one unlocks a secret, the others react to it being found. The
 * unlocker writes to the saved data, whose OnSecretDiscovered stream then reaches the reacting
 * ones. Those that follow a state also read IsSecretFound, so they can take account of secrets
 * found earlier.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

public sealed class SecretUnlocker : TriggerableAction
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    public override void Trigger(SceneObject? source) => _secretSavedData.UnlockSecret(_secret, save: true);

    /// <summary>
    /// True once the secret is found, as unlocking it again would change nothing.
    /// </summary>
    public override bool HasNoEffect() => _secretSavedData.IsSecretFound(_secret);
}

/// <summary>Its object comes, or goes, once a secret is found.</summary>
public sealed class ObjectSpawnerAccordingToSecretUnlock : CompletionFollower
{
    [Authored] SceneObject _objectToSpawn = null!;
    [Authored] bool _defaultShowStatus = false;
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSaveData = null!;
    [Authored] bool _listenToUnlock = true;

    protected override bool IsCompleted => _secretSaveData.IsSecretFound(_secret);

    /// <summary>
    /// Without listening, the stream is empty and only the state read through IsCompleted counts.
    /// </summary>
    protected override Observable<Unit> Completion => _listenToUnlock ? _secretSaveData.Discovery(_secret) : Observable.Empty<Unit>();

    /// <summary>
    /// The two flags are compared, so _defaultShowStatus is the state before discovery: true and
    /// not found gives active, true and found gives inactive.
    /// </summary>
    protected override void Switch(bool isCompleted) => _objectToSpawn.Active = isCompleted != _defaultShowStatus;
}

public sealed class ObjectSwitcherAccordingToSecretUnlock : CompletionSwitcher
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _savedData = null!;

    protected override bool IsCompleted => _savedData.IsSecretFound(_secret);

    protected override Observable<Unit> Completion => _savedData.Discovery(_secret);
}

static class SecretDiscoveries
{
    /// <summary>
    /// The stream carries keys rather than SecretData, hence the comparison with secret.Key; the
    /// key is dropped afterwards because followers only need the moment.
    /// </summary>
    public static Observable<Unit> Discovery(this SecretsSavedDataHolder secrets, SecretData secret) =>
        secrets.OnSecretDiscovered.Where(x => x == secret.Key).AsUnitObservable();
}

public sealed class TriggerAfterAnySecretUnlocked : BaseTrigger
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    /// <summary>
    /// Fires for every discovery, without Take(1), but not for secrets found before the start.
    /// </summary>
    protected override void OnStart() => _secretSavedData.OnSecretDiscovered.Subscribe(_ => Trigger()).AddTo(this);
}

public sealed class TriggerAfterSecretUnlocked : BaseTrigger
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;

    protected override void OnStart()
    {
        // A secret found earlier fires at once only if the flag is set. In every other case it
        // listens, even when the secret is already found, and fires at most once.
        if (_triggerOnStartIfCompleted && _secretSavedData.IsSecretFound(_secret)) Trigger();
        else _secretSavedData.OnSecretDiscovered.Where(x => x == _secret.Key).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
