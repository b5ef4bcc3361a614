using Zentoria.Game.Places;
using Zentoria.Interface.Screens;

namespace Zentoria.Game.Map;

/// <summary>Its object is there for prefectures of the list.</summary>
public sealed class PrefectureInfoDisplayer : Component
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnStart() => _selectedPrefecture.Property.Subscribe(x => Show(x?.IsVisibleInThePrefectureList() ?? false)).AddTo(this);

    public void Show(bool show) => Object.Active = show;
}

/// <summary>Its object is there for prefectures that one can look at more closely.</summary>
public sealed class PrefectureZoomInButtonDisplayer : Component
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnStart() => _selectedPrefecture.Property.Subscribe(x => Show(x is { HasMap: true })).AddTo(this);

    public void Show(bool show) => Object.Active = show;
}

/// <summary>Goes back to the country when the player chooses a prefecture without a map of its own.</summary>
public sealed class PrefectureWithoutMapLeaver : Component
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;
    [Authored] UIScreen _japanViewScreen = null!;

    protected override void OnEnabled() =>
        _selectedPrefecture.Property.Where(static x => x is { HasMap: false }).Subscribe(_ => _japanViewScreen.OpenWithReplace()).AddToEnabled(this);
}
