using Zentoria.Game.Places;
using Zentoria.Interface.Screens;

namespace Zentoria.Game.Map;

/// <summary>Opens the map where the player is.</summary>
public sealed class MapCurrentPrefectureAutoOpener : Component
{
    [Authored] UIScreen _prefectureViewScreen = null!;
    [Authored] UIScreen _japanViewScreen = null!;
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;

    protected override void OnEnabled()
    {
        OpenView();
        // Opened again while it still fades out, the map was never switched off.
        this.ClosestScreen().IsInStack.Changes.Where(static x => x).Subscribe(_ => OpenView()).AddToEnabled(this);
    }

    void OpenView()
    {
        InitSelectionWithCurrentLocation();
        (_selectedPrefecture.Value is { HasMap: true } ? _prefectureViewScreen : _japanViewScreen).OpenWithReplace();
    }

    public void InitSelectionWithCurrentLocation()
    {
        var here = _currentLocation.Value;
        _selectedLocation.SetValue(here, forceNotify: here is not null);
        _selectedPrefecture.SetValue(here?.Prefecture, forceNotify: here is not null);
    }
}
