using Zentoria.Engine.Canvas;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Pools;

namespace Zentoria.Interface.Drawing;

/// <summary>Lines to write with, one for each stroke.</summary>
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

    UILineRenderer? _lineRenderer;
    UILineRendererPoolHandler? _pool;
    bool _penIsDown;
    bool _penWasDown;
    Vector2 _penPosition;
    Vector2 _lastDrawPenPosition;

    public UILineRendererPoolHandler Pool => _pool ??= Get<UILineRendererPoolHandler>()!;

    public void PutPenDown() => _penIsDown = true;

    public void PutPenUp() => _penIsDown = false;

    public bool IsInsideDrawArea(Vector2 screenPoint)
    {
        var area = Pool.GetContainer().Rect();
        return area.Rect.Contains(area.FromScreen(screenPoint));
    }

    public void Clear()
    {
        PutPenUp();
        _penWasDown = false;
        Pool.ReleaseActiveElements();
    }

    protected override void OnFrame()
    {
        if (InputUtils.IsTouchDown()) PutPenDown();
        if (!_penIsDown) return;
        _penPosition = InputUtils.GetMouseUIPosition(false);
        if (InputUtils.IsTouchUp() || !IsInsideDrawArea(_penPosition)) PutPenUp();
    }

    protected override void OnLateFrame()
    {
        if (!_penIsDown && !_penWasDown) return;
        if (_penIsDown && _penWasDown && Vector2.Distance(_lastDrawPenPosition, _penPosition) <= _drawThresholdDistance) return;
        if (!_penWasDown) _lineRenderer = Pool.Get();
        _lineRenderer!.AddScreenPoint(_penPosition);
        _lastDrawPenPosition = _penPosition;
        _penWasDown = _penIsDown;
    }

    protected override void OnDisabled() => PutPenUp();
}

public sealed class UILineDrawerClearButton : BasicButton
{
    [Authored] UILineDrawer _lineDrawer = null!;

    protected override void ClickAction() => _lineDrawer.Clear();
}
