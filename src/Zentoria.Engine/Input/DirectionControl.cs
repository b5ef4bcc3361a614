using System.Numerics;

namespace Zentoria.Engine.Input;

/// <summary>A stick or a directional pad: a direction, and its four sides as buttons.</summary>
public sealed class DirectionControl : Vector2Control
{
    /// <summary>Resting sticks are never quite at zero, and pushed ones seldom reach one.</summary>
    const float deadZone = 0.125f;
    const float fullPush = 0.925f;

    readonly InputControl[] parts;
    readonly bool isStick;

    internal DirectionControl(string name, InputDevice device, bool isStick) : base(name, device)
    {
        this.isStick = isStick;
        Up = new DirectionButton("up", this, Vector2.UnitY);
        Down = new DirectionButton("down", this, -Vector2.UnitY);
        Left = new DirectionButton("left", this, -Vector2.UnitX);
        Right = new DirectionButton("right", this, Vector2.UnitX);
        X = new AxisControl("x", device, this);
        Y = new AxisControl("y", device, this);
        parts = [Up, Down, Left, Right, X, Y];
    }

    public ButtonControl Up { get; }
    public ButtonControl Down { get; }
    public ButtonControl Left { get; }
    public ButtonControl Right { get; }
    public AxisControl X { get; }
    public AxisControl Y { get; }

    internal IReadOnlyList<InputControl> Parts => parts;

    internal override void Apply(Vector2 value)
    {
        value = Clean(value);
        if (!Store(value)) return;

        // Everything has its new value before the first listener hears of it.
        Span<bool> changed = [
            Up.StoreValue(Side(value.Y)), Down.StoreValue(Side(-value.Y)), Left.StoreValue(Side(-value.X)), Right.StoreValue(Side(value.X)),
            X.StoreValue(value.X), Y.StoreValue(value.Y),
        ];
        for (var i = 0; i < parts.Length; i++)
            if (changed[i]) Device.Tell(parts[i]);
        Device.Tell(this);
    }

    /// <summary>Whether anything of the change is left after the dead zone.</summary>
    internal bool WouldMove(Vector2 value) => Clean(value) != State;

    Vector2 Clean(Vector2 value) => isStick ? WithoutDeadZone(value) : value.LengthSquared() > 1 ? Vector2.Normalize(value) : value;

    float Side(float value) => isStick ? Math.Max(value, 0) : value > 0 ? 1 : 0;

    static Vector2 WithoutDeadZone(Vector2 value)
    {
        var length = value.Length();
        if (length <= deadZone) return Vector2.Zero;
        return value / length * Math.Min((length - deadZone) / (fullPush - deadZone), 1);
    }

    sealed class DirectionButton(string name, DirectionControl owner, Vector2 direction) : ButtonControl(name, owner.Device, owner)
    {
        /// <summary>Pads report their four sides one by one; the direction follows from all of them.</summary>
        internal override void Apply(Vector2 value)
        {
            var sides = new Vector2(owner.Right.Value - owner.Left.Value, owner.Up.Value - owner.Down.Value);
            owner.Apply(sides + direction * (value.X - Value));
        }
    }
}
