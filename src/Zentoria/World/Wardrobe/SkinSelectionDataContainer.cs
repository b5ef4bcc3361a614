using SkiaSharp;
using Zentoria.Interface.ColourPicker;
using Zentoria.Interface.Screens;
using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

/// <summary>The wardrobe: which of its tabs is being changed, and the colour picker that changes its colour.</summary>
public sealed class SkinSelectionDataContainer : Component
{
    readonly SerialDisposable _colorChangeDisposable = new();
    readonly SerialDisposable _colorPickerDisposable = new();
    readonly ObservableValue<SkinSelectionElementDataContainer?> _currentElement = new();

    [Authored] HSVColorPickerDataContainer _colorPickerData = null!;
    [Authored] UIScreen _colorPickerScreen = null!;

    /// <summary>Nothing until the player takes one up.</summary>
    public ReadOnlyValue<SkinSelectionElementDataContainer?> CurrentElement => _currentElement;

    /// <summary>What is worn on the layer of the tab that is current now; it goes on following that tab.</summary>
    public Observable<SkinElementData?> CurrentSkin => _currentElement.Value?.WornElement ?? Observable.Empty<SkinElementData?>();

    /// <summary>The same for its colour.</summary>
    public Observable<SKColorF> CurrentColor => _currentElement.Value?.WornColor ?? Observable.Empty<SKColorF>();

    public bool IsColorPickerActive => _colorPickerScreen.IsVisible.Value;

    public void OpenSkinSelection(SkinSelectionElementDataContainer tab) => _currentElement.SetValue(tab);

    public void OpenColorPickerWindow(SkinSelectionElementDataContainer tab)
    {
        OpenSkinSelection(tab);
        if (tab.SkinPart.Value is { } part) SetColorPickerColor(part.Color);
        _colorChangeDisposable.Disposable = CurrentColor.Subscribe(OnColorChanged);
        _colorPickerDisposable.Disposable = _colorPickerData.CurrentColor.Changes.Subscribe(OnColorPickerColorChanged);
    }

    /// <summary>The picker follows a colour that is undone or drawn by lot.</summary>
    public void OnColorChanged(SKColorF color)
    {
        if (!CharacterSkinPart.AreEqual(color, _colorPickerData.CurrentColor.Value)) SetColorPickerColor(color);
    }

    public void OnColorPickerColorChanged(SKColorF color) => _currentElement.Value?.ChangeSkinElementColor(color);

    public void SetSkin(SkinElementData element) => _currentElement.Value?.ChangeSkin(element);

    public void SetColorPickerColor(SKColorF color) => _colorPickerData.SetColor(color);

    public void OnColorPickerWindowClosed() => _colorChangeDisposable.Disposable = _colorPickerDisposable.Disposable = null;

    protected override void OnCreated()
    {
        _colorChangeDisposable.AddTo(this);
        _colorPickerDisposable.AddTo(this);
    }

    protected override void OnStart() => _colorPickerScreen.IsVisible.Where(static x => !x).Subscribe(_ => OnColorPickerWindowClosed()).AddTo(this);
}
