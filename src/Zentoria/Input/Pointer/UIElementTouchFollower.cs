/*
 * Moves its element to the pointer when enabled and again on each frame.
 */
using Zentoria.Engine.Canvas;

namespace Zentoria.Input.Pointer;

/// <summary>Stays where the player points.</summary>
public sealed class UIElementTouchFollower : Component
{
    RectTransform _canvasTransform = null!;
    RectTransform _rectTransform = null!;

    protected override void OnCreated()
    {
        _rectTransform = (RectTransform)Transform;
        _canvasTransform = _rectTransform.FindCanvas()!.Root.Rect;
        // Both anchors sit in the lower left corner, the same origin from which InputUtils
        // measures the pointer.
        _rectTransform.AnchorMin = _rectTransform.AnchorMax = Vector2.Zero;
    }

    /// <summary>
    /// Placed at once, without waiting for the next frame.
    /// </summary>
    protected override void OnEnabled() => Refresh();

    protected override void OnFrame() => Refresh();

    public void Refresh() => _rectTransform.SetAtMousePosition(_canvasTransform);
}
