using Zentoria.Engine.Canvas;

namespace Zentoria.Input;

public static class RectTransformExtensions
{
    /// <summary>For a rectangle that hangs on the lower left corner of its canvas.</summary>
    public static void SetAtMousePosition(this RectTransform rectTransform, RectTransform canvasTransform) =>
        rectTransform.AnchoredPosition = InputUtils.GetMouseUIPosition(false) * canvasTransform.SizeDelta / CanvasSystem.Instance.ScreenSize;
}
