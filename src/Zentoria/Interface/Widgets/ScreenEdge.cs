using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Widgets;

/// <summary>
/// Keeps its object where the player wants the edges of the screen: nearer to the middle on wide screens, on the other side for left-handed people.
/// </summary>
public sealed class ScreenEdge : Component
{
    const float canvasWidth = 1920, canvasHeight = 1080;

    [Authored] bool _changesHands = false;
    /// <summary>Whether it comes closer on wide screens. Not for what lies in something that already does.</summary>
    [Authored] bool _comesCloser = true;
    /// <summary>The least distance of the edges, in units of the canvas, for what lies between them.</summary>
    [Authored] float _leastWidth = 0;

    RectTransform rect = null!;
    Vector2 anchorMin, anchorMax, pivot, offsetMin, offsetMax;

    protected override void OnCreated()
    {
        rect = Object.Rect();
        (anchorMin, anchorMax, pivot) = (rect.AnchorMin, rect.AnchorMax, rect.Pivot);
        (offsetMin, offsetMax) = (rect.OffsetMin, rect.OffsetMax);
    }

    protected override void OnStart()
    {
        var screen = App.Current.Services.Get<IScreen>();
        screen.Events.OfType<WindowEvent, WindowResized>().Subscribe(_ => Place(screen)).AddTo(this);
        DisplayOptions.Instance.SmallUIRatio.Property.AsUnitObservable().Merge(AccessibilityOptions.Instance.LeftHandedMode.Property.AsUnitObservable())
            .Subscribe(_ => Place(screen)).AddTo(this);
    }

    void Place(IScreen screen)
    {
        var margin = GetMargin(screen.Size.Width, screen.Size.Height);
        var isMirrored = _changesHands && AccessibilityOptions.Instance.LeftHandedMode.Value;
        var (min, max) = isMirrored ? (1 - anchorMax.X, 1 - anchorMin.X) : (anchorMin.X, anchorMax.X);
        var (left, right) = isMirrored ? (-offsetMax.X, -offsetMin.X) : (offsetMin.X, offsetMax.X);
        rect.Pivot = pivot with { X = isMirrored ? 1 - pivot.X : pivot.X };
        rect.AnchorMin = anchorMin with { X = min };
        rect.AnchorMax = anchorMax with { X = max };
        rect.OffsetMin = offsetMin with { X = left + margin * (1 - 2 * min) };
        rect.OffsetMax = offsetMax with { X = right + margin * (1 - 2 * max) };
    }

    float GetMargin(float width, float height)
    {
        if (!_comesCloser || DisplayOptions.Instance.GetSmallUIRatio() is not { } ratio) return 0;
        var scale = Math.Min(width / canvasWidth, height / canvasHeight);
        return Math.Max(0, (width / scale - Math.Max(_leastWidth, ratio * height / scale)) / 2);
    }
}
