using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Pools;

namespace Zentoria.Interface.Drawing;

/// <summary>Keeps the lines of a drawing, one for each stroke.</summary>
public sealed class UILineRendererPoolHandler : ComponentPoolHandler<UILineRenderer>
{
    protected override void OnReturnedToPool(UILineRenderer element)
    {
        element.Clear();
        base.OnReturnedToPool(element);
    }
}

/// <summary>Paper to write on with mouse or finger. What was written stays until it is cleared.</summary>
[Requires(typeof(UILineRendererPoolHandler))]
public sealed class UILineDrawer : Component
{
    [Authored] float _drawThresholdDistance = .1f;

    UILineRenderer? lineRenderer;
    UILineRendererPoolHandler? pool;
    bool penIsDown;
    bool penWasDown;
    bool isFresh;
    Vector2 penPosition;
    Vector2 lastDrawPenPosition;

    public UILineRendererPoolHandler Pool => pool ??= Get<UILineRendererPoolHandler>()!;

    public void PutPenDown() => penIsDown = true;

    public void PutPenUp() => penIsDown = false;

    public bool IsInsideDrawArea(Vector2 screenPoint)
    {
        var area = Pool.GetContainer().Rect();
        return area.Rect.Contains(area.FromScreen(screenPoint));
    }

    public void Clear()
    {
        PutPenUp();
        penWasDown = false;
        Pool.ReleaseActiveElements();
    }

    protected override void OnEnabled() => isFresh = true;

    protected override void OnFrame()
    {
        if (InputUtils.IsTouchDown()) Touch();
        if (!penIsDown) return;
        penPosition = InputUtils.GetMouseUIPosition(false);
        if (InputUtils.IsTouchUp() || !IsInsideDrawArea(penPosition)) PutPenUp();
    }

    protected override void OnLateFrame()
    {
        if (!penIsDown && !penWasDown) return;
        if (penIsDown && penWasDown && Vector2.Distance(lastDrawPenPosition, penPosition) <= _drawThresholdDistance) return;
        if (!penWasDown) lineRenderer = Pool.Get();
        lineRenderer!.AddScreenPoint(penPosition);
        lastDrawPenPosition = penPosition;
        penWasDown = penIsDown;
    }

    protected override void OnDisabled() => PutPenUp();

    /// <summary>The second half of a double click on what has just brought the paper writes nothing on it.</summary>
    void Touch()
    {
        if (!isFresh || !EventSystem.Instance.IsPressDoubled) PutPenDown();
        isFresh = false;
    }
}

public sealed class UILineDrawerClearButton : BasicButton
{
    [Authored] UILineDrawer _lineDrawer = null!;

    protected override void ClickAction() => _lineDrawer.Clear();
}
