using Zentoria.Engine.Canvas;
using Zentoria.Game.Places;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Map;

/// <summary>Makes a marker of the place in the container beside it: one to choose, or one that says why not.</summary>
[Requires(typeof(LocationDataContainer))]
[Requires(typeof(ModelContainer))]
public sealed class LocationOnMapViewModelSetter : Component
{
    /// <summary>Markers smaller than this can be pressed from a little further off.</summary>
    const int comfortableSize = 3;
    const float padding = -50;

    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] Optional<int> _tooltipOffset = default;
    [Authored] GameText _lockText = new();
    [Authored] GameText _devText = new();
    [Authored] Sprite? _lockIcon = null;
    [Authored] Sprite? _developmentIcon = null;
    [Authored] LocationSaveDataHolder _locationSavedData = null!;
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;

    protected override void OnEnabled() => Get<LocationDataContainer>()!.Property
        .Subscribe(x => Get<ModelContainer>()!.SetValue(GenerateViewModel(x))).AddToEnabled(this);

    public object? GenerateViewModel(LocationData? location)
    {
        if (location is null) return null;
        if (location.IsInDevelopment || !_locationSavedData.IsLocationFound(location))
            return new LocationOnMapLockedViewModel(location.IsInDevelopment ? _developmentIcon : _lockIcon, () => OpenLockTooltip(location.IsInDevelopment));
        return new LocationOnMapViewModel(
            () => _selectedLocation.SetValue(location),
            location.IsTown || location.IsDistrict ? location.GetLocationName(allowSuffix: false) : "",
            location.RealSizeOnMap >= comfortableSize ? Vector4.Zero : new Vector4(padding));
    }

    public void OpenLockTooltip(bool isInDev) => TooltipManager.Instance!.Create(_tooltip)
        .SetText(isInDev ? _devText : _lockText)
        .SetVerticalOffset(_tooltipOffset.TryGet(out var offset) ? offset : Object.Rect().Height)
        .Show();
}
