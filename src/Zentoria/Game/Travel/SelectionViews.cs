using Zentoria.Game.Places;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Widgets;

namespace Zentoria.Game.Travel;

/// <summary>Moves something whenever the player chooses anew.</summary>
public abstract class AnimationTriggerOnSelectionChanged<T> : Component
{
    [Authored] BasicAnimator[] _animators = [];
    [Authored] bool _skipLastValueOnSubscribe = false;

    protected abstract ReactiveVariable<T?> Selection { get; }

    protected override void OnEnabled() =>
        Selection.Property.Skip(_skipLastValueOnSubscribe ? 1 : 0).Subscribe(_ => Animate()).AddToEnabled(this);

    public void Animate()
    {
        foreach (var animator in _animators) animator.Animate();
    }
}

public sealed class AnimationTriggerOnSelectedLocationChanged : AnimationTriggerOnSelectionChanged<LocationData>
{
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;

    protected override ReactiveVariable<LocationData?> Selection => _selectedLocation;
}

public sealed class AnimationTriggerOnSelectedPrefectureChanged : AnimationTriggerOnSelectionChanged<PrefectureData>
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override ReactiveVariable<PrefectureData?> Selection => _selectedPrefecture;
}

/// <summary>Shows its object while the chosen prefecture is the one where the player is.</summary>
public sealed class DisplayerAccordingToPrefectureEquality : Component
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;
    [Authored] PrefectureDataReactiveDataHolder _currentPrefecture = null!;

    protected override void OnStart() =>
        Observable.CombineLatest(_selectedPrefecture.Property, _currentPrefecture.Property, static (chosen, here) => chosen == here)
        .Subscribe(Show).AddTo(this);

    public void Show(bool show) => Object.Active = show;
}

/// <summary>Marks on the map of the country where the player is.</summary>
public sealed class PrefectureHighlighterOnMap : BasicImage
{
    [Authored] PrefectureDataReactiveDataHolder _currentPrefecture = null!;

    protected override void OnStart() => _currentPrefecture.Property.Subscribe(prefecture =>
    {
        SetEnable(prefecture?.MapHighlight is not null);
        if (prefecture?.MapHighlight is { } highlight) SetSprite(highlight);
    }).AddTo(this);
}

/// <summary>The map of the chosen prefecture, or the last one while that has none.</summary>
public sealed class SelectedPrefectureMapView : BasicImage
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnEnabled() =>
        _selectedPrefecture.Property.Where(static x => x is { HasMap: true }).Subscribe(x => SetSprite(x!.PrefectureMap)).AddToEnabled(this);
}
