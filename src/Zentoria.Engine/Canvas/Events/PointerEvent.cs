using System.Numerics;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

public enum PointerButton { Left, Right, Middle }

/// <summary>What a pointer does at present. Handlers must not keep it: the same object tells the next event.</summary>
public sealed class PointerEvent(PointerButton button = PointerButton.Left, int pointerId = PointerEvent.Mouse)
{
    /// <summary>Mouse, virtual mouse and pen; fingers count from 0.</summary>
    public const int Mouse = -1;

    public int PointerId { get; internal set; } = pointerId;
    public PointerButton Button { get; } = button;

    /// <summary>Pixels of the screen, from the lower left corner.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Movement since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the wheel; y grows away from the player.</summary>
    public Vector2 Scroll { get; internal set; }

    /// <summary>What lies under the pointer now.</summary>
    public CanvasHit Hit { get; internal set; }

    /// <summary>The object that took the press; it also hears of the release, wherever that happens.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that is dragged; a drop tells it to its target.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal SceneObject? ClickTarget { get; set; }
}
