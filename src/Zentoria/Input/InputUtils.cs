using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;

namespace Zentoria.Input;

public enum NativeControllers { Keyboard, Gamepad, Touch, Mouse, Pen }

/// <summary>Small questions about devices and pointers, answered alike wherever they are asked.</summary>
public static partial class InputUtils
{
    static InputSystem Input => InputSystem.Instance;

    public static bool IsNativeDeviceEnabled<T>() where T : InputDevice =>
        Input.Devices.OfType<T>().FirstOrDefault(static x => x.Native) is { Enabled: true };

    public static bool IsNativeControllerEnabled(NativeControllers controller) => controller switch
    {
        NativeControllers.Keyboard => IsNativeDeviceEnabled<Keyboard>(),
        NativeControllers.Gamepad => IsNativeDeviceEnabled<Gamepad>(),
        NativeControllers.Touch => IsNativeDeviceEnabled<Touchscreen>(),
        NativeControllers.Mouse => IsNativeDeviceEnabled<Mouse>(),
        NativeControllers.Pen => IsNativeDeviceEnabled<Pen>(),
        _ => false,
    };

    /// <summary>Where the pointer is, in pixels of the screen.</summary>
    public static Vector2 GetMouseUIPosition(bool ignoreMobileTouchPosition) => Input.Pointer.Position;

    /// <summary>A touch began, or a button of a mouse or pen went down, in this frame.</summary>
    public static bool IsTouchDown()
    {
        if (Input.Pointer.WasPressedThisFrame) return true;
        for (var i = 0; i < Input.Devices.Count; i++)
            if (Input.Devices[i] is Mouse { RightButton.WasPressedThisFrame: true }) return true;
        return false;
    }

    /// <summary>Whether keys belong to a text the player is writing.</summary>
    public static bool IsInputFieldActive() =>
        EventSystem.Instance.Selected is { ActiveInHierarchy: true } selected && selected.Get<InputField>() is { IsFocused: true };

    public static bool IsInputFieldOrOnScreenKeyboardActive() => IsInputFieldActive() || IsOnScreenKeyboardActive();

    public static bool IsOnScreenKeyboardActive() => OnScreenVirtualKeyboard.Instance is { Active: true };
}

public static class RectTransformExtensions
{
    /// <summary>For a rectangle that hangs on the lower left corner of its canvas.</summary>
    public static void SetAtMousePosition(this RectTransform rectTransform, RectTransform canvasTransform) =>
        rectTransform.AnchoredPosition = InputUtils.GetMouseUIPosition(false) * canvasTransform.SizeDelta / CanvasSystem.Instance.ScreenSize;
}
