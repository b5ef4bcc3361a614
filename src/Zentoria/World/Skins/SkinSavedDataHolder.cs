using Zentoria.Save.Holders;

namespace Zentoria.World.Skins;

/// <summary>
/// The player's looks. There is one live skin, never replaced: every picture of the player follows it, and the wardrobe edits it
/// in place.
/// </summary>
public sealed class SkinSavedDataHolder : JsonBasedSaveData<SerializableSkinSavedData>
{
    [Authored] AvailableSkinsRuntimeData _availableSkins = null!;
    [Authored] SkinBadgesSavedDataHolder _badges = null!;
    [Authored] SkinRandomizer _randomizer = null!;

    readonly Subject<Unit> dirtyObservable = new();
    readonly Subject<CharacterSkin> onSkinSaved = new();

    public CharacterSkin Skin { get; } = new();

    /// <summary>Whether something is not written yet.</summary>
    public bool IsDirty { get; private set; }

    protected override bool UseEngineJsonSerialization => true;

    public Observable<Unit> OnSkinChanged() => dirtyObservable;

    public Observable<CharacterSkin> OnSkinSavedObservable() => onSkinSaved;

    public void MarkAsDirty()
    {
        IsDirty = true;
        dirtyObservable.OnNext(Unit.Default);
    }

    public void SaveSkin()
    {
        // What was not written stays marked, and nobody uploads it.
        if (!Save()) return;
        IsDirty = false;
        onSkinSaved.OnNext(Skin);
    }

    public void SaveSkinIfNeeded()
    {
        if (IsDirty) SaveSkin();
    }

    public void SetSkin(CharacterSkin skin, bool save)
    {
        Skin.From(skin);
        Finish(save);
    }

    public void SetSkin(SerializableSkinSavedData record, bool save, bool markDirty)
    {
        FillSkinFromSerializableData(Skin, record);
        if (markDirty) MarkAsDirty();
        if (save) SaveSkin();
    }

    public void ResetToDefaultSkin(bool save) => SetSkin(GetDefaultValue(), save, markDirty: true);

    public void ChangeSkin(BodyElementsCategory category, SkinElementData element, bool save)
    {
        var part = Skin.GetFirstSkinPart(category)!;
        Skin.Replace(part, element, part.Color);
        _badges.MarkAsSeen(element);
        Finish(save);
    }

    /// <summary>In its own colours, in place of what was worn there.</summary>
    public void PutOn(SkinElementData element, bool save)
    {
        Skin.Replace(Skin.GetFirstSkinPart(_availableSkins.CategoryOf(element)!), element, element.Color);
        _badges.MarkAsSeen(element);
        Finish(save);
    }

    public CharacterSkin GetDefaultSkin() => MakeSkin(GetDefaultValue());

    public void SetRandomSkin(bool save)
    {
        foreach (var part in Skin.SkinElements)
        {
            if (part.GetSkin() is not { } worn) continue;
            var element = _randomizer.GetRandomSkin(_availableSkins.GetSkinsFromSameCategory(worn, fromAvailableOnly: true))!;
            part.SetSkin(element);
            part.SetColor(_randomizer.GetRandomColor(element.BodyElement));
            _badges.MarkAsSeen(element);
        }
        Skin.NotifySkinChange();
        Finish(save);
    }

    public bool IsWearing(SkinElementData element) => Skin.IsWearing(element);

    /// <summary>An empty record stands for the default look.</summary>
    public void FillSkinFromSerializableData(CharacterSkin skin, SerializableSkinSavedData? record)
    {
        if (record?.Skins is not { Length: > 0 }) record = GetDefaultValue();
        skin.ClearSkins();
        foreach (var saved in record.Skins) skin.AddSkin(_availableSkins.GetSkin(saved.Key), saved.Color);
    }

    /// <summary>The player's looks in any slot.</summary>
    public CharacterSkin ReadSkin(string saveDirectory) => MakeSkin(ReadData(saveDirectory));

    /// <summary>The live skin keeps its layers until the next load fills it.</summary>
    protected override void ClearContent() { }

    protected override void Load(SerializableSkinSavedData record)
    {
        FillSkinFromSerializableData(Skin, record);
        IsDirty = false;
    }

    protected override SerializableSkinSavedData ToSerializableData() => Skin.ToSerializableData();

    void Finish(bool save)
    {
        MarkAsDirty();
        if (save) SaveSkin();
    }

    CharacterSkin MakeSkin(SerializableSkinSavedData? record)
    {
        var skin = new CharacterSkin();
        FillSkinFromSerializableData(skin, record);
        return skin;
    }
}
