using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Interface.Buttons;

public static class SelectableExtensions
{
    public static bool IsActiveAndInteractable(this Selectable selectable) => selectable.IsActiveAndEnabled && selectable.IsInteractable();

    /// <summary>Whether a pointer at its middle would reach its canvas before any other, and its screen is not closing: a second press would do it again.</summary>
    public static bool IsClickableAndInteractable(this Selectable selectable)
    {
        if (!selectable.IsActiveAndInteractable() || selectable.GetInParents<UIScreenDisplayer>() is { Screen.IsInStack.Value: false }) return false;
        var hits = new List<CanvasHit>();
        EventSystem.Instance.Raycast(selectable.Rect.ToScreen(selectable.Rect.Rect.Center), hits);
        // A tooltip only explains; keys go on using what it covers.
        var tooltip = selectable.GetInParents<TooltipModelContainer>();
        hits.RemoveAll(x => x.Graphic!.GetInParents<TooltipModelContainer>() is { } above && above != tooltip);
        return hits.Count > 0 && hits.MaxBy(GetRaycastUIPriority).Graphic!.Rect.FindCanvas() == selectable.Rect.FindCanvas();
    }

    public static long GetRaycastUIPriority(CanvasHit hit) => hit.SortingOrder * 10000L + hit.Depth;

    public static void SimulateClick(this IPointerClickHandler handler)
    {
        if (handler is Component { IsActiveAndEnabled: true }) handler.OnPointerClick(new PointerEvent());
    }
}
