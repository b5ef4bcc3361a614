using Zentoria.Engine.Canvas;

namespace Zentoria.Input.Pointer;

/// <summary>Stays where the player points.</summary>
public sealed class UIElementTouchFollower : Component
{
    RectTransform canvasTransform = null!;
    RectTransform rectTransform = null!;

    protected override void OnCreated()
    {
        rectTransform = (RectTransform)Transform;
        canvasTransform = rectTransform.FindCanvas()!.Root.Rect;
        rectTransform.AnchorMin = rectTransform.AnchorMax = Vector2.Zero;
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame() => Refresh();

    public void Refresh() => rectTransform.SetAtMousePosition(canvasTransform);
}
