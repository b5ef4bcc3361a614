using SkiaSharp;
using Zentoria.Interface.ColourPicker;
using Zentoria.Interface.Screens;
using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>The wardrobe: which of its tabs is being changed, and the colour picker that changes its colour.</summary>
public sealed class SkinSelectionDataContainer : Component
{
    readonly SerialDisposable colorChangeDisposable = new();
    readonly SerialDisposable colorPickerDisposable = new();
    readonly ObservableValue<SkinSelectionElementDataContainer?> currentElement = new();

    [Authored] HSVColorPickerDataContainer _colorPickerData = null!;
    [Authored] UIScreen _colorPickerScreen = null!;

    /// <summary>Nothing until the player takes one up.</summary>
    public ReadOnlyValue<SkinSelectionElementDataContainer?> CurrentElement => currentElement;

    /// <summary>What is worn on the layer of the tab that is current now; it goes on following that tab.</summary>
    public Observable<SkinElementData?> CurrentSkin => currentElement.Value?.WornElement ?? Observable.Empty<SkinElementData?>();

    /// <summary>The colour of the chosen thing, as it changes.</summary>
    public Observable<SKColorF> CurrentColor => currentElement.Value?.WornColor ?? Observable.Empty<SKColorF>();

    public bool IsColorPickerActive => _colorPickerScreen.IsVisible.Value;

    /// <summary>Tells listeners also when the tab stays the same: there may be new clothes by now.</summary>
    public void OpenSkinSelection(SkinSelectionElementDataContainer tab) => currentElement.SetValue(tab, forceNotify: true);

    public void OpenColorPickerWindow(SkinSelectionElementDataContainer tab)
    {
        OpenSkinSelection(tab);
        if (tab.SkinPart.Value is { } part) SetColorPickerColor(part.Color);
        colorChangeDisposable.Disposable = CurrentColor.Subscribe(OnColorChanged);
        colorPickerDisposable.Disposable = _colorPickerData.CurrentColor.Changes.Subscribe(OnColorPickerColorChanged);
    }

    /// <summary>The picker follows a colour that is undone or drawn by lot.</summary>
    public void OnColorChanged(SKColorF color)
    {
        if (!CharacterSkinPart.AreEqual(color, _colorPickerData.CurrentColor.Value)) SetColorPickerColor(color);
    }

    public void OnColorPickerColorChanged(SKColorF color) => currentElement.Value?.ChangeSkinElementColor(color);

    public void SetSkin(SkinElementData element) => currentElement.Value?.ChangeSkin(element);

    public void SetColorPickerColor(SKColorF color) => _colorPickerData.SetColor(color);

    public void OnColorPickerWindowClosed() => colorChangeDisposable.Disposable = colorPickerDisposable.Disposable = null;

    protected override void OnCreated()
    {
        colorChangeDisposable.AddTo(this);
        colorPickerDisposable.AddTo(this);
    }

    protected override void OnStart() => _colorPickerScreen.IsVisible.Where(static x => !x).Subscribe(_ => OnColorPickerWindowClosed()).AddTo(this);
}
