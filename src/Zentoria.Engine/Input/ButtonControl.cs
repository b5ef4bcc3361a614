/*
 * Turns a control's one-dimensional value into presses and releases. Every new value passes
 * through Store, which compares IsPressed before and after and stamps the device's frame number on
 * a crossing. The questions about this frame only compare that stamp, so nothing needs resetting
 * between frames.
 */
using System.Numerics;

namespace Zentoria.Engine.Input;

public class ButtonControl : InputControl
{
    /// <summary>
    /// Starts at -1 because a device without a system reports frame 0, which must not look like a
    /// press.
    /// </summary>
    long pressedIn = -1;
    long releasedIn = -1;
    double pressedAt = double.NegativeInfinity;

    internal ButtonControl(string name, InputDevice device, InputControl? parent = null) : base(name, device, parent) { }

    public override string Type => "Button";

    /// <summary>0 to 1; only triggers and sticks have anything between.</summary>
    public float Value => State.X;

    public bool IsPressed => Value >= PressPoint;

    /// <summary>Also true when it was released again within the same frame.</summary>
    public bool WasPressedThisFrame => pressedIn == Device.Frame;

    public bool WasReleasedThisFrame => releasedIn == Device.Frame;

    /// <summary>When it was pressed before the last time.</summary>
    public double PreviousPressTime { get; private set; } = double.NegativeInfinity;

    internal bool StoreValue(float value) => Store(new Vector2(value, 0));

    private protected override bool Store(Vector2 value)
    {
        var wasPressed = IsPressed;
        if (!base.Store(value)) return false;
        // The right side is read first, so PreviousPressTime takes the old pressedAt: presses at
        // 1.0 and 1.3 leave 1.0 there.
        if (IsPressed && !wasPressed) (pressedIn, PreviousPressTime, pressedAt) = (Device.Frame, pressedAt, InputSystem.Instance.Time);
        if (!IsPressed && wasPressed) releasedIn = Device.Frame;
        return true;
    }
}

public sealed class KeyControl : ButtonControl
{
    internal KeyControl(Key key, Keyboard keyboard) : base(KeyNames.ControlName(key), keyboard) => Key = key;

    public Key Key { get; }
}
