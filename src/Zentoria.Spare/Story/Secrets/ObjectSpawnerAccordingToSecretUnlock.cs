/*
 * Sets whether one object is active from whether a secret is found, at the moments chosen by the
 * base class.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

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
    /// An empty stream ends without a value, so no later discovery switches the object.
    /// </summary>
    protected override Observable<Unit> Completion => _listenToUnlock ? _secretSaveData.Discovery(_secret) : Observable.Empty<Unit>();

    /// <summary>
    /// With _defaultShowStatus false the object is active only once found; with true, only until
    /// then.
    /// </summary>
    protected override void Switch(bool isCompleted) => _objectToSpawn.Active = isCompleted != _defaultShowStatus;
}
