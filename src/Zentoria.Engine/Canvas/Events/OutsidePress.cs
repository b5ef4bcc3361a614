using System.Numerics;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Catches presses on the whole screen behind its children, and tells of them: an open list closes.</summary>
public sealed class OutsidePress : Graphic, IPointerDownHandler, IPointerClickHandler
{
    [Authored] Action? _onPress;

    public override bool IsHit(Vector2 localPoint) => true;

    protected internal override void Paint(Painter painter) { }

    protected internal override int Picture => 0;

    void IPointerDownHandler.OnPointerDown(PointerEvent e) => _onPress?.Invoke();

    /// <summary>The click ends here: what stands around the list would open it again.</summary>
    void IPointerClickHandler.OnPointerClick(PointerEvent e) { }
}
