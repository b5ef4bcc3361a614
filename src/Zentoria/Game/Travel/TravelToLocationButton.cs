using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;

namespace Zentoria.Game.Travel;

public sealed class TravelToLocationButton : TravelButton
{
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;
    [Authored] bool _hideIfSelectedIsCurrentOne = false;

    protected override void OnStart()
    {
        base.OnStart();
        if (_hideIfSelectedIsCurrentOne) _selectedLocation.Property.Subscribe(x => Offer(x != _currentLocation.Value)).AddTo(this);
    }

    protected override void ClickAction() => ShowConfirmation(_selectedLocation.Value!);

    public void ShowConfirmation(LocationData location) => Ask(location.GetLocationName(allowSuffix: true), () => GoToAnotherLocation(location));

    public void GoToAnotherLocation(LocationData location) => Go(GetDestination(location));

    public static (SceneReferenceHolder Scene, int SpawnPoint) GetDestination(LocationData location) => (location.GetMainScene()!, location.SpawnPointValue);
}
