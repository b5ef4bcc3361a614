using System.Numerics;
using Zentoria.Engine.Input.Actions;

namespace Zentoria.Engine.Input;

/// <summary>One thing on a device that has a value: a key, a button, a stick, a pointer's position.</summary>
public abstract class InputControl
{
    /// <summary>From here on a button counts as pressed.</summary>
    public const float PressPoint = 0.5f;

    private protected InputControl(string name, InputDevice device, InputControl? parent)
    {
        Name = name;
        Device = device;
        Parent = parent;
        PathInDevice = parent == null ? name : $"{parent.PathInDevice}/{name}";
        DisplayName = ControlPath.Readable(PathInDevice);
    }

    public string Name { get; }

    /// <summary>The name players know it by: what is printed on the key or the button.</summary>
    public string DisplayName { get; internal set; }

    public InputDevice Device { get; }

    public InputControl? Parent { get; }

    /// <summary>For example <c>dpad/up</c>.</summary>
    public string PathInDevice { get; }

    /// <summary>For example <c>/Gamepad/dpad/up</c>.</summary>
    public string Path => $"/{Device.Name}/{PathInDevice}";

    /// <summary>"Button", "Axis" or "Vector2".</summary>
    public abstract string Type { get; }

    /// <summary>The value; a control with one dimension uses X alone.</summary>
    public Vector2 State { get; private set; }

    public float Magnitude => State.Length();

    /// <summary>The actions that follow this control; replaced, never changed, since their callbacks may enable others.</summary>
    internal InputAction[] Listeners { get; set; } = [];

    internal virtual void Apply(Vector2 value)
    {
        if (Store(value)) Device.Tell(this);
    }

    /// <summary>Takes the value without telling anybody. False when nothing changed.</summary>
    private protected virtual bool Store(Vector2 value)
    {
        if (value == State) return false;
        State = value;
        return true;
    }

    public override string ToString() => Path;
}
