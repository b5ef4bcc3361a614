using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Skins;

public sealed class SkinElementUnlocker : TriggerableAction
{
    [Authored] SkinElementData[] _skinElements = [];
    [Authored] SkinsUnlockedSavedDataHolder _unlockedSkinSaveData = null!;

    public override bool HasNoEffect() => _skinElements.All(_unlockedSkinSaveData.IsUnlocked);

    public override void Trigger(SceneObject? source)
    {
        foreach (var element in _skinElements) _unlockedSkinSaveData.UnlockSkinElement(element, save: true);
    }
}
