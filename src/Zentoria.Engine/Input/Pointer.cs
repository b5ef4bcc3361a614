using System.Numerics;

namespace Zentoria.Engine.Input;

/// <summary>Whatever the player points with at present: mouse, virtual mouse, pen or first finger, seen as one.</summary>
public sealed class Pointer
{
    InputDevice? device;

    /// <summary>The device that moved or pressed last.</summary>
    public InputDevice? Device => device;

    /// <summary>Pixels of the window's picture, from its lower left corner.</summary>
    public Vector2 Position { get; private set; }

    public Vector2 Scroll { get; private set; }

    public bool IsPressed { get; private set; }

    /// <summary>Also true when it was released again within the same frame.</summary>
    public bool WasPressedThisFrame { get; private set; }

    public bool WasReleasedThisFrame { get; private set; }

    internal void Update(IReadOnlyList<InputDevice> devices)
    {
        Scroll = Vector2.Zero;
        IsPressed = WasPressedThisFrame = WasReleasedThisFrame = false;
        for (var i = 0; i < devices.Count; i++)
        {
            switch (devices[i])
            {
                case Mouse mouse:
                    Scroll += mouse.Scroll.Value;
                    Follow(mouse, mouse.Position, mouse.LeftButton);
                    break;
                case Pen pen:
                    Follow(pen, pen.Position, pen.Tip);
                    break;
                case Touchscreen screen:
                    Follow(screen, screen.PrimaryTouch.Position, screen.PrimaryTouch.Press);
                    break;
            }
        }
    }

    void Follow(InputDevice source, Vector2Control position, ButtonControl button)
    {
        IsPressed |= button.IsPressed;
        WasPressedThisFrame |= button.WasPressedThisFrame;
        WasReleasedThisFrame |= button.WasReleasedThisFrame;
        if (!position.ChangedThisFrame && !button.WasPressedThisFrame && device != source) return;
        device = source;
        Position = position.Value;
    }
}
