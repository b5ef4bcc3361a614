/*
 * Models a pen as a position with tip and eraser buttons; Pointer follows the position and takes
 * only the tip as its press.
 */
namespace Zentoria.Engine.Input;

public sealed class Pen : InputDevice
{
    public Pen(string? displayName = null, bool native = true) : base("Pen", displayName, native)
    {
        Position = Add(new Vector2Control("position", this));
        Tip = Add(new ButtonControl("tip", this));
        Eraser = Add(new ButtonControl("eraser", this));
    }

    public Vector2Control Position { get; }
    public ButtonControl Tip { get; }
    public ButtonControl Eraser { get; }
}
