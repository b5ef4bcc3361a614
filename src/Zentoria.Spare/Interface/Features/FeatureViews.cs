namespace Zentoria.Interface.Features;

public sealed class ObjectSwitcherAccordingToFeatureUnlock : Component
{
    [Authored] SceneObject _notCompletedObject = null!;
    [Authored] SceneObject _completedObject = null!;
    [Authored] FeatureData _feature = null!;
    [Authored] FeaturesSavedDataHolder _savedData = null!;
    [Authored] bool _listenToFeatureUnlock = false;

    protected override void OnCreated()
    {
        var isUnlocked = _savedData.IsFeatureUnlocked(_feature);
        if (!isUnlocked && _listenToFeatureUnlock) _savedData.OnFeatureUnlocked.Where(x => x == _feature).Subscribe(_ => Switch(true)).AddTo(this);
        Switch(isUnlocked);
    }

    void Switch(bool isUnlocked)
    {
        _completedObject.Active = isUnlocked;
        _notCompletedObject.Active = !isUnlocked;
    }
}
