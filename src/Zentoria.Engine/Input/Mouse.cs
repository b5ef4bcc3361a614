using System.Numerics;

namespace Zentoria.Engine.Input;

/// <summary>Positions are pixels of the window's picture, counted from its lower left corner.</summary>
public sealed class Mouse : InputDevice
{
    public Mouse(string? displayName = null, bool native = true) : base("Mouse", displayName, native)
    {
        Position = Add(new Vector2Control("position", this));
        Delta = Add(new DeltaControl("delta", this));
        Scroll = Add(new DeltaControl("scroll", this));
        LeftButton = Add(new ButtonControl("leftButton", this));
        RightButton = Add(new ButtonControl("rightButton", this));
        MiddleButton = Add(new ButtonControl("middleButton", this));
        BackButton = Add(new ButtonControl("backButton", this));
        ForwardButton = Add(new ButtonControl("forwardButton", this));
    }

    public Vector2Control Position { get; }

    /// <summary>Movement in this frame.</summary>
    public DeltaControl Delta { get; }

    /// <summary>Notches of the wheel in this frame; y grows away from the player.</summary>
    public DeltaControl Scroll { get; }

    public ButtonControl LeftButton { get; }
    public ButtonControl RightButton { get; }
    public ButtonControl MiddleButton { get; }
    public ButtonControl BackButton { get; }
    public ButtonControl ForwardButton { get; }

    /// <summary>Puts the pointer there at once, without counting as movement.</summary>
    public void MoveTo(Vector2 position) => Position.Apply(position);

    internal override void BeginFrame()
    {
        Delta.Reset();
        Scroll.Reset();
    }
}
