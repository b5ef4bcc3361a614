/*
 * Controls that expose the stored state of an input as a vector, a movement or a single number,
 * with vectors also remembering the frame of their last change.
 */
using System.Numerics;

namespace Zentoria.Engine.Input;

public class Vector2Control : InputControl
{
    /// <summary>
    /// Stays -1 until base.Store first returns true.
    /// </summary>
    long changedIn = -1;

    internal Vector2Control(string name, InputDevice device, InputControl? parent = null) : base(name, device, parent) { }

    public override string Type => "Vector2";

    public Vector2 Value => State;

    internal bool ChangedThisFrame => changedIn == Device.Frame;

    private protected override bool Store(Vector2 value)
    {
        if (!base.Store(value)) return false;
        changedIn = Device.Frame;
        return true;
    }
}

/// <summary>Movement: adds up during a frame and is zero again in the next one.</summary>
public sealed class DeltaControl : Vector2Control
{
    internal DeltaControl(string name, InputDevice device) : base(name, device) { }

    /// <summary>
    /// Movements of (3, 0) and (2, 1) in one frame give (5, 1).
    /// </summary>
    internal override void Apply(Vector2 value) => base.Apply(State + value);

    /// <summary>
    /// Calls the base directly, as this class's own Apply would add zero and keep the sum.
    /// </summary>
    internal void Reset() => base.Apply(Vector2.Zero);
}

public sealed class AxisControl : InputControl
{
    internal AxisControl(string name, InputDevice device, InputControl? parent) : base(name, device, parent) { }

    public override string Type => "Axis";

    public float Value => State.X;

    internal bool StoreValue(float value) => Store(new Vector2(value, 0));
}
