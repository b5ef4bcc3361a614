using Zentoria.Engine.Canvas;
using Zentoria.Game.Places;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Map;

/// <summary>Puts a pin on a place of the prefecture's map: the one where the player is, or the chosen one.</summary>
public sealed class MapLocationPinPositioner : Component
{
    const int framesBeforeLayout = 5;

    [Authored] LocationDataReactiveDataHolder _relatedLocation = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;
    [Authored] bool _dontShowIfFirstLocationIsCurrentLocation = false;
    [Authored] RectTransform _mapTransform = null!;

    bool isInit;

    protected override void OnEnabled()
    {
        if (isInit) ForceRefresh();
    }

    protected override void OnStart()
    {
        _relatedLocation.Property.Subscribe(x => OnLocationChanged(x, isForceRefresh: false)).AddTo(this);
        Later.Frames(framesBeforeLayout, ForceRefresh).AddTo(this);
        isInit = true;
    }

    public void ForceRefresh() => OnLocationChanged(_relatedLocation.Value, isForceRefresh: true);

    public void OnLocationChanged(LocationData? location, bool isForceRefresh)
    {
        var isShown = location is { VisibleOnMap: true }
            && !(isForceRefresh && _dontShowIfFirstLocationIsCurrentLocation && location == _currentLocation.Value);
        Show(isShown);
        if (isShown) Object.Rect().LocalPosition = new Vector3(
            RectTransformUtils.GetLocalPositionInsideImage(location!.GetMapIndicatorPixelRect().Center, PrefectureData.MapSize, _mapTransform), 0);
    }

    public void Show(bool show) => Object.Active = show;
}

/// <summary>Puts a pin on a prefecture of the country's map.</summary>
public sealed class MapPrefecturePinPositioner : Component
{
    const int framesBeforeLayout = 5;

    [Authored] PrefectureDataReactiveDataHolder _prefecture = null!;
    [Authored] RectTransform _mapTransform = null!;
    [Authored] bool _forceRefreshAfterSomeFrame = false;

    public static Vector2 JapanMapSpriteSize => new(50, 50);

    protected override void OnStart()
    {
        Show(false);
        _prefecture.Property.Subscribe(OnPrefectureChanged).AddTo(this);
        if (_forceRefreshAfterSomeFrame) Later.Frames(framesBeforeLayout, ForceRefresh).AddTo(this);
    }

    public void ForceRefresh() => OnPrefectureChanged(_prefecture.Value);

    public void OnPrefectureChanged(PrefectureData? prefecture)
    {
        Show(prefecture is { IsOnMap: true });
        if (prefecture is { IsOnMap: true }) Object.Rect().LocalPosition = new Vector3(
            RectTransformUtils.GetLocalPositionInsideImage(prefecture.MinimapPosition, JapanMapSpriteSize, _mapTransform), 0);
    }

    public void Show(bool show) => Object.Active = show;
}
