namespace Zentoria.World.Skins;

/// <summary>What there is to wear, and what of it the player owns in the present save slot.</summary>
public sealed class AvailableSkinsRuntimeData : DataAsset
{
    [Authored] SkinCollectionDataHolder _defaultSkins = null!;
    [Authored] SkinCollectionDataHolder _unlockableSkins = null!;
    [Authored] SkinCollectionDataHolder _allSkinsCollection = null!;
    [Authored] BodyElementsCategories _categories = null!;

    readonly Dictionary<BodyElementsCategory, List<SkinElementData>> available = [];
    readonly Dictionary<BodyElementsCategory, List<SkinElementData>> all = [];

    public int UnlockableCount => _unlockableSkins.Value.Length;

    public bool IsDefaultSkin(SkinElementData element) => _defaultSkins.Value.Contains(element);

    public bool IsDefaultSkin(string key) => _defaultSkins.GetSkinElement(key) is not null;

    /// <summary>The list itself: it grows when something is found.</summary>
    public List<SkinElementData>? GetAvailableSkins(BodyElementsCategory category)
    {
        InitIfNeeded();
        return available.GetValueOrDefault(category);
    }

    public List<SkinElementData> GetAllSkins(BodyElementsCategory category)
    {
        InitIfNeeded();
        return all[category];
    }

    public BodyElementsCategory? CategoryOf(SkinElementData element) => _categories.GetCategory(element.BodyElement);

    public List<SkinElementData> GetSkinsFromSameCategory(SkinElementData element, bool fromAvailableOnly) =>
        _categories.GetCategory(element.BodyElement) is { } category ? (fromAvailableOnly ? available : all)[category] : [element];

    public SkinElementData? GetSkin(string key)
    {
        InitIfNeeded();
        return _allSkinsCollection.GetSkinElement(key);
    }

    public void Init()
    {
        available.Clear();
        all.Clear();
        foreach (var element in _defaultSkins.Value) AddToAllSkinList(element, AddToAvailableList(element));
        foreach (var element in _unlockableSkins.Value) AddToAllSkinList(element, _categories.GetCategory(element.BodyElement));
    }

    public void InitIfNeeded()
    {
        if (available.Count == 0) Init();
    }

    public void AddUnlockableSkin(string key)
    {
        if (_unlockableSkins.GetSkinElement(key) is { } element) AddToAvailableList(element);
    }

    public BodyElementsCategory? AddToAvailableList(SkinElementData element)
    {
        var category = _categories.GetCategory(element.BodyElement);
        if (category is not null) ListOf(available, category).Add(element);
        return category;
    }

    public void AddToAllSkinList(SkinElementData element, BodyElementsCategory? category)
    {
        if (category is null) return;
        var list = ListOf(all, category);
        if (!list.Contains(element)) list.Add(element);
    }

    static List<SkinElementData> ListOf(Dictionary<BodyElementsCategory, List<SkinElementData>> lists, BodyElementsCategory category) =>
        lists.TryGetValue(category, out var list) ? list : lists[category] = [];
}
