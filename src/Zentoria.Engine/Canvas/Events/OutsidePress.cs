using System.Numerics;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Catches presses on the whole screen behind its children, and tells of them: an open list closes. So does the wheel.</summary>
public sealed class OutsidePress : Graphic, IPointerDownHandler, IPointerClickHandler, IScrollHandler
{
    [Authored] Action? _onPress;

    /// <summary>Not beyond the screen's edge, where nothing lies over what was scrolled away and keys would go on to it.</summary>
    public override bool IsHit(Vector2 localPoint)
    {
        var (place, screen) = (Rect.ToScreen(localPoint), CanvasSystem.Instance.ScreenSize);
        return place.X >= 0 && place.Y >= 0 && place.X <= screen.X && place.Y <= screen.Y;
    }

    protected internal override void Paint(Painter painter) { }

    protected internal override int Picture => 0;

    void IPointerDownHandler.OnPointerDown(PointerEvent e) => _onPress?.Invoke();

    /// <summary>The click ends here: what stands around the list would open it again.</summary>
    void IPointerClickHandler.OnPointerClick(PointerEvent e) { }

    /// <summary>The page would move away with the list over it.</summary>
    void IScrollHandler.OnScroll(PointerEvent e) => _onPress?.Invoke();
}
