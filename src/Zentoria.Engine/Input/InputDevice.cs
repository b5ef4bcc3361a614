using System.Numerics;

namespace Zentoria.Engine.Input;

public abstract class InputDevice
{
    readonly List<InputControl> controls = [];
    bool enabled = true;

    private protected InputDevice(string layout, string? displayName, bool native)
    {
        Layout = layout;
        Name = native ? layout : displayName ?? layout;
        DisplayName = displayName ?? layout;
        Native = native;
    }

    /// <summary>Unique among the devices, for example <c>Gamepad1</c>.</summary>
    public string Name { get; internal set; }

    /// <summary>What the maker calls it.</summary>
    public string DisplayName { get; }

    /// <summary>What kind of device it is, as binding paths name it: <c>Keyboard</c>, <c>XboxGamepad</c>.</summary>
    public string Layout { get; }

    /// <summary>True for a real device, false for one the game made.</summary>
    public bool Native { get; }

    /// <summary>On the input clock.</summary>
    public double LastUpdateTime { get; private set; }

    public IReadOnlyList<InputControl> Controls => controls;

    /// <summary>A disabled device lets go of everything and reports nothing until it is enabled again.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            if (!value) Release();
            enabled = value;
            System?.Announce(this, value ? DeviceChangeKind.Enabled : DeviceChangeKind.Disabled);
        }
    }

    /// <summary>True for the own layout and for the kind it belongs to: an <c>XboxGamepad</c> is also a <c>Gamepad</c>.</summary>
    public virtual bool Is(string layout) => string.Equals(layout, Layout, StringComparison.OrdinalIgnoreCase);

    public override string ToString() => Name;

    internal InputSystem? System { get; set; }

    internal long Frame => System?.Frame ?? 0;

    internal virtual void BeginFrame() { }

    internal virtual void Accept(in PendingInput input)
    {
        if (!input.IsEcho && IsUse(input)) Touch();
        input.Control?.Apply(input.Value);
    }

    internal virtual void Tell(InputControl control) => System?.Tell(control);

    /// <summary>Lets go of every button and centres every stick; pointers stay where they are.</summary>
    internal virtual void Release()
    {
        foreach (var control in controls)
            if (control is ButtonControl or DirectionControl) control.Apply(Vector2.Zero);
    }

    /// <summary>Whether somebody did something, and not only the device.</summary>
    private protected virtual bool IsUse(in PendingInput input) => true;

    private protected void Touch() => LastUpdateTime = System?.Time ?? 0;

    private protected T Add<T>(T control) where T : InputControl
    {
        controls.Add(control);
        if (control is DirectionControl direction) controls.AddRange(direction.Parts);
        return control;
    }
}
