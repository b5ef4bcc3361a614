using Zentoria.Engine.Canvas;
using Zentoria.Game.Places;
using Zentoria.Interface.Navigation;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Map;

/// <summary>Sets a marker for each place on the map of the chosen prefecture.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class LocationsInPrefectureInstantier : Component
{
    /// <summary>How many frames pass until the map has its size.</summary>
    const int framesBeforeLayout = 5;

    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;
    [Authored] RectTransform _mapTransform = null!;

    TemplateBasedPoolHandler markers = null!;

    protected override void OnCreated() => markers = Get<TemplateBasedPoolHandler>()!;

    protected override void OnStart() => Later.Frames(framesBeforeLayout, ListenToPrefectureChanges).AddTo(this);

    public void ListenToPrefectureChanges()
    {
        _selectedPrefecture.Property.Subscribe(OnPrefectureChanged).AddTo(this);
        _selectedLocation.Property.Subscribe(_ => RememberSelected()).AddTo(this);
    }

    public void OnPrefectureChanged(PrefectureData? prefecture)
    {
        markers.ReleaseActiveElements();
        foreach (var location in prefecture?.Locations ?? [])
        {
            if (!location.VisibleOnMap) continue;
            var marker = markers.Get();
            marker.Name = location.Key;
            marker.Get<LocationDataContainer>()!.SetValue(location);
            SetSizeAndPosition(marker, location);
        }
        RememberSelected();
    }

    public void SetSizeAndPosition(SceneObject element, LocationData location)
    {
        var place = location.GetMapIndicatorPixelRect();
        var rect = element.Rect();
        rect.LocalPosition = new Vector3(RectTransformUtils.GetLocalPositionInsideImage(place.Min, PrefectureData.MapSize, _mapTransform), 0);
        var size = RectTransformUtils.GetLocalSizeInsideImage(place.Size, PrefectureData.MapSize, _mapTransform);
        rect.SetSize(Axis.Horizontal, size.X);
        rect.SetSize(Axis.Vertical, size.Y);
    }

    /// <summary>From the list one comes to the place whose card is open, not to the one that happens to lie at the height of the row.</summary>
    void RememberSelected()
    {
        var marker = markers.GetContainer().Children.FirstOrDefault(x => x.Active && x.Get<LocationDataContainer>()!.Value == _selectedLocation.Value);
        if (marker is not null) UINavigator.Instance?.Remember(marker.Get<BaseUINavigationTarget>()!);
    }
}
