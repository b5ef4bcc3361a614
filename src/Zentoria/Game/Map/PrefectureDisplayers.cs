using Zentoria.Game.Places;
using Zentoria.Interface.Screens;

namespace Zentoria.Game.Map;

/// <summary>Shows its object while the chosen prefecture is one of the list.</summary>
public sealed class PrefectureInfoDisplayer : Component
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnStart() => _selectedPrefecture.Property.Subscribe(x => Show(x?.IsVisibleInThePrefectureList() ?? false)).AddTo(this);

    public void Show(bool show) => Object.Active = show;
}

/// <summary>Shows its object while the chosen prefecture has a map of its own.</summary>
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
