using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Tooltips;

/// <summary>Points from the bubble's edge to what was pressed.</summary>
public sealed class TooltipTailView : Component
{
    // The pressed point lies at the bubble's side, and its corner is round.
    const float fromSide = 30, thickness = 6;

    protected override void OnStart() => this.FollowTooltip(Place);

    /// <summary>Puts the tail at the pressed point, which lies where the pivot of the room is, unless the bubble had to make room for keys.</summary>
    void Place(TooltipModel? model)
    {
        var rect = Object.Rect();
        var pivot = rect.Parent!.Pivot;
        var isAbove = pivot.Y == 0;
        rect.AnchorMin = rect.AnchorMax = pivot;
        rect.Pivot = new Vector2(.5f, 1);
        rect.AnchoredPosition = new Vector2((1 - 2 * pivot.X) * fromSide, isAbove ? thickness : 0);
        rect.LocalRotation = isAbove ? 0 : 180;
        Object.Active = pivot.Y != .5f && MathF.Abs(rect.Parent.Position.X - (model?.ClickPosition.X ?? 0)) < 1;
    }
}
