using Zentoria.Dictionary.Discoveries;
using Zentoria.Story.Tips;

namespace Zentoria.Game.Places;

/// <summary>Chooses a tip each time it is shown.</summary>
public sealed class TipDataContainer : ReactivePropertyDataContainer<Tip?>
{
    const int nowhere = -1;

    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] TipsDictionary _tipsData = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;

    readonly SerialDisposable disposable = new();

    protected override void OnCreated() => disposable.AddTo(this);

    protected override void OnEnabled()
    {
        SetValue(SelectTip());
        disposable.Disposable = _wordSavedData.OnDataLoaded.Subscribe(_ => SetValue(SelectTip()));
    }

    protected override void OnDisabled() => disposable.Disposable = null;

    Tip? SelectTip()
    {
        var prefecture = _currentLocation.Value?.PrefectureIndex ?? nowhere;
        return _tipsData.GetRandomTip(prefecture, _wordSavedData.GetMaxPrefecture(), _wordSavedData.GetMaxGroupOfWordUnlockedFromPrefecture(prefecture));
    }
}
