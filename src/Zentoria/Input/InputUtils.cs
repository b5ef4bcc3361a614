using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Bindings;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input;

public enum NativeControllers { Keyboard, Gamepad, Touch, Mouse, Pen }

/// <summary>Small questions about devices and pointers, answered alike wherever they are asked.</summary>
public static partial class InputUtils
{
    static InputSystem Input => InputSystem.Instance;

    public static bool IsNativeDeviceEnabled<T>() where T : InputDevice => FindNative<T>() is { Enabled: true };

    /// <summary>A device that is switched off reports nothing.</summary>
    public static void EnableNativeDevice<T>(bool enable) where T : InputDevice
    {
        if (FindNative<T>() is { } device) device.Enabled = enable;
    }

    public static bool IsKeyboardEnabled() => IsNativeDeviceEnabled<Keyboard>();

    public static bool IsGamepadEnabled() => IsNativeDeviceEnabled<Gamepad>();

    public static bool IsNativeMouseEnabled() => IsNativeDeviceEnabled<Mouse>();

    public static void EnableNativeMouse(bool enable) => EnableNativeDevice<Mouse>(enable);

    public static bool IsNativeControllerEnabled(NativeControllers controller) => controller switch
    {
        NativeControllers.Keyboard => IsKeyboardEnabled(),
        NativeControllers.Gamepad => IsGamepadEnabled(),
        NativeControllers.Touch => IsNativeDeviceEnabled<Touchscreen>(),
        NativeControllers.Mouse => IsNativeMouseEnabled(),
        NativeControllers.Pen => IsNativeDeviceEnabled<Pen>(),
        _ => false,
    };

    public static bool IsXboxGamepadEnabled() => IsFamilyEnabled<XboxGamepad>("xinput", "xbox");

    public static bool IsPlaystationGamepadEnabled() => IsFamilyEnabled<PlayStationGamepad>("dual", "playstation");

    /// <summary>Pads of this family are known by no driver.</summary>
    public static bool IsSwitchGamepadEnabled() => false;

    /// <summary>A pad that only lies there, plugged in, was not used.</summary>
    public static bool IsGamepadRecentlyUsed(float seconds) =>
        Input.Gamepad is { LastUpdateTime: > 0 and var last } && Input.Time - last <= seconds;

    /// <summary>Recently used, and neither keyboard nor mouse since.</summary>
    public static bool IsGamepadInHands(float seconds) =>
        IsGamepadRecentlyUsed(seconds) && Input.Gamepad!.LastUpdateTime is var last && !(Input.Keyboard?.LastUpdateTime >= last)
            && !(Input.Mouse?.LastUpdateTime >= last);

    public static bool HasVirtualMouse() => GetVirtualMouse() is { Enabled: true };

    public static Mouse? GetVirtualMouse()
    {
        var devices = Input.Devices;
        for (var i = 0; i < devices.Count; i++)
            if (devices[i].IsVirtualMouse()) return (Mouse)devices[i];
        return null;
    }

    public static bool HasDevice(InputDevice device) => Input.Devices.Contains(device);

    /// <summary>Where the pointer is, in pixels of the screen from its lower left corner.</summary>
    public static Vector2 GetMouseUIPosition(bool ignoreMobileTouchPosition)
    {
        var isTouched = Input.Touchscreen is { Touches.Count: > 0 } && !(ignoreMobileTouchPosition && Utils.IsMobilePlateform(true));
        var isVirtual = !isTouched && !IsNativeMouseEnabled() && HasVirtualMouse();
        return isVirtual ? GetVirtualMouse()!.Position.Value : Input.Pointer.Position;
    }

    /// <summary>A touch began, or a button of a mouse or pen went down, in this frame.</summary>
    public static bool IsTouchDown() => HasTouch(TouchPhase.Began) || GetMouseButtonDown();

    /// <summary>
    /// A press that means the world, and not the interface before it or a talk that has just ended there. A double click means one thing, and
    /// has said it with its first half. A finger beside one that already rests on the screen steers or holds something.
    /// </summary>
    public static bool IsWorldTapped()
    {
        var events = EventSystem.Instance;
        if (events.IsPressDoubled || events.IsPressLate) return false;
        return Input.Touchscreen?.PrimaryTouch is { Phase: TouchPhase.Began, FingerId: var finger }
            ? !events.IsPointerOverInterface((int)finger)
            : GetMouseButtonDown() && !events.IsPointerOverInterface();
    }

    /// <summary>A touch ended, or a button of a mouse or pen was let go, in this frame. One that the system took away does not count.</summary>
    public static bool IsTouchUp() => HasTouch(TouchPhase.Ended) || GetMouseButtonUp();

    public static bool GetMouseButtonDown()
    {
        var devices = Input.Devices;
        for (var i = 0; i < devices.Count; i++)
        {
            if (devices[i] is Mouse mouse && (mouse.LeftButton.WasPressedThisFrame || mouse.RightButton.WasPressedThisFrame)) return true;
            if (devices[i] is Pen pen && (pen.Tip.WasPressedThisFrame || pen.Eraser.WasPressedThisFrame)) return true;
        }
        return false;
    }

    /// <summary>Of a real mouse: what scrolls for a gamepad does other things as well.</summary>
    public static bool IsWheelTurned()
    {
        var devices = Input.Devices;
        for (var i = 0; i < devices.Count; i++)
            if (devices[i] is Mouse { Native: true } mouse && mouse.Scroll.Value != Vector2.Zero) return true;
        return false;
    }

    public static bool GetMouseButtonUp()
    {
        var devices = Input.Devices;
        for (var i = 0; i < devices.Count; i++)
        {
            if (devices[i] is Mouse mouse && (mouse.LeftButton.WasReleasedThisFrame || mouse.RightButton.WasReleasedThisFrame)) return true;
            if (devices[i] is Pen pen && (pen.Tip.WasReleasedThisFrame || pen.Eraser.WasReleasedThisFrame)) return true;
        }
        return false;
    }

    /// <summary>Whether what the player points at is the interface, not the world behind it.</summary>
    public static bool IsPointerOverUIObject()
    {
        var events = EventSystem.Instance;
        if (events.IsPointerOverInterface()) return true;
        return Input.Touchscreen is { Touches: [{ Phase: TouchPhase.Began } first, ..] } && events.IsPointerOverInterface((int)first.FingerId);
    }

    /// <summary>Whether the player goes back, and does not write a letter into a text.</summary>
    public static bool IsBackActionPressed(InputAction backAction) =>
        (Utils.IsAndroid(true) && Input.Keyboard?[Key.Escape].WasPressedThisFrame == true)
        || (backAction.WasPerformedThisFrame && !(IsInputFieldActive() && backAction.WasTypedThisFrame()));

    /// <summary>Whether keys belong to a text the player is writing.</summary>
    public static bool IsInputFieldActive() =>
        EventSystem.Instance.Selected is { ActiveInHierarchy: true } selected && selected.Get<InputField>() is { IsFocused: true };

    /// <summary>Keys no longer go to the object, if they did.</summary>
    public static void UnSelect(SceneObject one)
    {
        if (EventSystem.Instance.Selected == one) EventSystem.Instance.Select(null);
    }

    static T? FindNative<T>() where T : InputDevice
    {
        var devices = Input.Devices;
        for (var i = 0; i < devices.Count; i++)
            if (devices[i] is T { Native: true } found) return found;
        return null;
    }

    static bool IsFamilyEnabled<T>(string name, string otherName) where T : Gamepad
    {
        if (IsNativeDeviceEnabled<T>() || Input.Gamepad is T) return true;
        var gamepads = Input.Gamepads;
        for (var i = 0; i < gamepads.Count; i++)
            if (gamepads[i].Enabled && (Names(gamepads[i], name) || Names(gamepads[i], otherName))) return true;
        return false;
    }

    static bool Names(InputDevice device, string word) =>
        device.Layout.Contains(word, StringComparison.OrdinalIgnoreCase) || device.Name.Contains(word, StringComparison.OrdinalIgnoreCase);

    static bool HasTouch(TouchPhase phase)
    {
        if (Input.Touchscreen is not { } screen) return false;
        for (var i = 0; i < screen.Touches.Count; i++)
            if (screen.Touches[i].Phase == phase) return true;
        return false;
    }
}
