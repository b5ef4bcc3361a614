using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;

namespace Zentoria.Game.Travel;

public sealed class TravelToPrefectureButton : TravelButton
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;
    [Authored] LocationSaveDataHolder _locationSaveData = null!;
    [Authored] bool _hideIfSelectedPrefectureIsCurrentOne = false;

    protected override void OnStart()
    {
        base.OnStart();
        if (_hideIfSelectedPrefectureIsCurrentOne)
            _selectedPrefecture.Property.Subscribe(x => Offer(_currentLocation.Value is not { } here || here.Prefecture != x)).AddTo(this);
    }

    protected override void ClickAction() => ShowConfirmation(_selectedPrefecture.Value!);

    public void ShowConfirmation(PrefectureData prefecture) =>
        Ask(prefecture.GetPrefectureNameText(withIndex: false, withoutStyle: true, withKanji: true), () => GoToAnotherPrefecture(prefecture));

    public void GoToAnotherPrefecture(PrefectureData prefecture) => Go(GetDestination(prefecture));

    public (SceneReferenceHolder Scene, int SpawnPoint) GetDestination(PrefectureData prefecture)
    {
        var location = prefecture.GetDefaultLocation(_locationSaveData)!;
        return (location.GetMainScene()!, location == prefecture.MainLocation ? prefecture.MainLocationSpawnPoint.SpawnPointValue : location.SpawnPointValue);
    }
}
