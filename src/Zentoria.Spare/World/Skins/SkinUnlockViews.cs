namespace Zentoria.World.Skins;

/// <summary>Follows whether one thing to wear was found.</summary>
public abstract class SkinUnlockFollower : Component
{
    [Authored] SkinElementData _skinElement = null!;
    [Authored] SkinsUnlockedSavedDataHolder _savedData = null!;
    [Authored] bool _listenToSkinUnlock = true;

    protected override void OnCreated()
    {
        if (_listenToSkinUnlock) _savedData.OnSkinElementUnlocked.Where(x => x == _skinElement).Subscribe(_ => Refresh(true)).AddTo(this);
        Refresh(_savedData.IsUnlocked(_skinElement));
    }

    protected abstract void Refresh(bool isUnlocked);
}

public sealed class ObjectSpawnerRelativeToSkinUnlock : SkinUnlockFollower
{
    [Authored] SceneObject _objectToSpawn = null!;
    /// <summary>Shown until it is found, in place of from then on.</summary>
    [Authored] bool _defaultShowStatus = false;

    public void Show(bool show) => _objectToSpawn.Active = show;

    protected override void Refresh(bool isUnlocked) => Show(isUnlocked != _defaultShowStatus);
}

public sealed class ObjectSwitcherRelativeToSkinUnlock : SkinUnlockFollower
{
    [Authored] SceneObject _beforeUnlock = null!;
    [Authored] SceneObject _afterUnlock = null!;

    protected override void Refresh(bool isUnlocked)
    {
        _beforeUnlock.Active = !isUnlocked;
        _afterUnlock.Active = isUnlocked;
    }
}
