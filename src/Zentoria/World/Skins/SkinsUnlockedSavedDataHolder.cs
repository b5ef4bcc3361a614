using Zentoria.Save.Holders;

namespace Zentoria.World.Skins;

public sealed class SerializableSkinsUnlockedSavedData
{
    [Authored] public string[]? S = [];
}

/// <summary>What the player found to wear, beyond what everybody owns.</summary>
public sealed class SkinsUnlockedSavedDataHolder : JsonBasedSaveData<SerializableSkinsUnlockedSavedData>
{
    [Authored] SkinBadgesSavedDataHolder _badges = null!;
    [Authored] AvailableSkinsRuntimeData _availableSkins = null!;

    readonly Subject<SkinElementData> onSkinElementUnlocked = new();
    readonly HashSet<string> unlockedSkins = [];

    /// <summary>Told before the wardrobe offers it.</summary>
    public Observable<SkinElementData> OnSkinElementUnlocked => onSkinElementUnlocked;

    public void UnlockSkinElement(SkinElementData element, bool save)
    {
        if (!unlockedSkins.Add(element.Key)) return;
        onSkinElementUnlocked.OnNext(element);
        _availableSkins.AddToAvailableList(element);
        _badges.AddBadge(element);
        if (save) Save();
    }

    public bool IsUnlocked(SkinElementData element) => IsUnlocked(element.Key);

    public bool IsUnlocked(string key) => unlockedSkins.Contains(key);

    public bool IsDefaultSkin(SkinElementData element) => _availableSkins.IsDefaultSkin(element);

    public bool IsDefaultSkin(string key) => _availableSkins.IsDefaultSkin(key);

    public int GetUnlockedSkinsCount() => unlockedSkins.Count;

    public int GetUnlockableSkinsCount() => _availableSkins.UnlockableCount;

    protected override void ClearContent() => unlockedSkins.Clear();

    protected override void Load(SerializableSkinsUnlockedSavedData record)
    {
        _availableSkins.Init();
        foreach (var key in record.S ?? [])
            if (unlockedSkins.Add(key)) _availableSkins.AddUnlockableSkin(key);
    }

    protected override SerializableSkinsUnlockedSavedData ToSerializableData() => new() { S = [.. unlockedSkins] };
}
