using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

public sealed class SecretUnlocker : TriggerableAction
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    public override void Trigger(SceneObject? source) => _secretSavedData.UnlockSecret(_secret, save: true);

    public override bool HasNoEffect() => _secretSavedData.IsSecretFound(_secret);
}

/// <summary>Its object comes, or goes, once a secret is found.</summary>
public sealed class ObjectSpawnerAccordingToSecretUnlock : Component
{
    [Authored] SceneObject _objectToSpawn = null!;
    [Authored] bool _defaultShowStatus = false;
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSaveData = null!;
    [Authored] bool _listenToUnlock = true;

    protected override void OnCreated()
    {
        if (_listenToUnlock) _secretSaveData.OnSecretDiscovered.Where(x => x == _secret.Key).Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    public void Show(bool show) => _objectToSpawn.Active = show;

    void Refresh() => Show(_defaultShowStatus != _secretSaveData.IsSecretFound(_secret));
}

public sealed class ObjectSwitcherAccordingToSecretUnlock : Component
{
    [Authored] SceneObject _notCompletedObject = null!;
    [Authored] SceneObject _completedObject = null!;
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _savedData = null!;

    protected override void OnCreated()
    {
        var isFound = _savedData.IsSecretFound(_secret);
        if (!isFound) _savedData.OnSecretDiscovered.Where(x => x == _secret.Key).Subscribe(_ => Switch(true)).AddTo(this);
        Switch(isFound);
    }

    void Switch(bool isFound)
    {
        _completedObject.Active = isFound;
        _notCompletedObject.Active = !isFound;
    }
}

public sealed class TriggerAfterAnySecretUnlocked : BaseTrigger
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    protected override void OnStart() => _secretSavedData.OnSecretDiscovered.Subscribe(_ => Trigger()).AddTo(this);
}

public sealed class TriggerAfterSecretUnlocked : BaseTrigger
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;

    protected override void OnStart()
    {
        if (_triggerOnStartIfCompleted && _secretSavedData.IsSecretFound(_secret)) Trigger();
        else _secretSavedData.OnSecretDiscovered.Where(x => x == _secret.Key).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
