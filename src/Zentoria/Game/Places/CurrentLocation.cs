using Zentoria.Interface.SceneLoading;

namespace Zentoria.Game.Places;

/// <summary>Finds out from the scene in which place the player is. Scenes that belong to none leave it as it was.</summary>
public sealed class CurrentLocationSetter : Component
{
    [Authored] SceneTagSaveData _sceneSaveData = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;
    [Authored] PrefectureDataReactiveDataHolder _currentPrefecture = null!;
    [Authored] LocationDataList _allLocations = null!;

    protected override void OnStart() => _sceneSaveData.SceneTagProperty.Subscribe(tag =>
    {
        if (_allLocations.GetLocationFromSceneTag(tag) is not { } location) return;
        _currentLocation.SetValue(location);
        _currentPrefecture.SetValue(location.Prefecture);
    }).AddTo(this);
}

/// <summary>Marks the place where the player is as discovered.</summary>
public sealed class LocationSaver : Component
{
    [Authored] LocationSaveDataHolder _savedData = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;

    protected override void OnStart() => _currentLocation.Property.Subscribe(location =>
    {
        if (location is not null) _savedData.Unlock(location, save: true);
    }).AddTo(this);
}
