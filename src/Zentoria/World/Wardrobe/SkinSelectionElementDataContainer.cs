using SkiaSharp;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>One tab of the wardrobe. Tabs stand in the order of the categories.</summary>
public sealed class SkinSelectionElementDataContainer : Component
{
    [Authored] SkinSavedDataHolder _skinSavedData = null!;
    [Authored] AvailableSkinsRuntimeData _availableSkinData = null!;
    [Authored] BodyElementsCategories _bodyElementCategories = null!;

    readonly ObservableValue<CharacterSkinPart?> skinPart = new();

    public BodyElementsCategory Category => _bodyElementCategories.Get(Object.SiblingIndex);
    public GameText CategoryName => Category.GetName();
    public IReadOnlyList<SkinElementData>? Choices => _availableSkinData.GetAvailableSkins(Category);
    public int NChoices => Choices?.Count ?? 0;

    /// <summary>The player's layer of this category.</summary>
    public ReadOnlyValue<CharacterSkinPart?> SkinPart => skinPart;

    public Observable<SkinElementData?> WornElement =>
        skinPart.Where(static x => x is not null).Select(static x => x!.SkinChanged().Prepend(x.GetSkin())).Switch();

    public Observable<SKColorF> WornColor =>
        skinPart.Where(static x => x is not null).Select(static x => x!.ColorChanged().Prepend(x.Color)).Switch();

    public void Init() => skinPart.SetValue(_skinSavedData.Skin.GetFirstSkinPart(Category));

    public void ChangeSkin(SkinElementData element)
    {
        var color = ColorOf(element);
        _skinSavedData.ChangeSkin(Category, element, save: false);
        skinPart.Value!.SetColor(color);
    }

    /// <summary>In which colour it would be worn: its own, until the player has chosen one for this layer.</summary>
    public SKColorF ColorOf(SkinElementData element)
    {
        var part = skinPart.Value!;
        var isUnchosen = part.GetSkin() is { } worn && CharacterSkinPart.AreEqual(part.Color, worn.Color);
        return isUnchosen && element.BodyElement is { IsGrown: false } ? element.Color : part.Color;
    }

    public void ChangeSkinElementColor(SKColorF color)
    {
        skinPart.Value?.SetColor(color);
        _skinSavedData.MarkAsDirty();
    }

    protected override void OnStart()
    {
        Init();
        // A look that is set as a whole has new layers.
        _skinSavedData.Skin.OnCharacterSkinChanged.AsUnitObservable().EndOfFrame().Subscribe(_ => Init()).AddTo(this);
    }
}
