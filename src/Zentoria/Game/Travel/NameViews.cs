using Zentoria.Game.Places;
using Zentoria.Interface.Texts;

namespace Zentoria.Game.Travel;

/// <summary>The name of the place where the player is, or of the one that is chosen: the holder says which.</summary>
public sealed class CurrentLocationTextView : BasicText
{
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;

    protected override void OnEnabled() => _currentLocation.Property.Subscribe(x => SetText(x?.GetLocationName(allowSuffix: true))).AddToEnabled(this);
}

public sealed class CurrentPrefectureTextView : BasicText
{
    [Authored] PrefectureDataReactiveDataHolder _currentPrefecture = null!;
    [Authored] bool _dontShowIfFake = false;

    protected override void OnEnabled() => _currentPrefecture.Property.Subscribe(x => SetText(
        x is null || (_dontShowIfFake && x.IsFakePrefecture) ? "" : x.GetPrefectureNameText(withIndex: false, withoutStyle: true, withKanji: true)))
        .AddToEnabled(this);
}

/// <summary>The name of the prefecture of the container above.</summary>
public sealed class PrefectureTextView : BasicText
{
    [Authored] bool _withIndex = false;
    [Authored] bool _withoutStyle = false;
    [Authored] bool _inKanji = false;

    protected override void OnEnabled() => GetInParents<PrefectureDataContainer>()!.Property
        .Subscribe(x => SetText(x?.GetPrefectureNameText(_withIndex, _withoutStyle, _inKanji))).AddToEnabled(this);
}
