namespace Zentoria.Input.Schemes;

/// <summary>What kind of device a name or a layout's name stands for.</summary>
public static class DeviceNames
{
    static readonly string[] gamepadWords = ["xbox", "xinput", "gamepad", "controller", "dual", "switch"];

    public static bool IsTouchOrMouse(string deviceName) => deviceName is "Mouse" or "Pen" or "Touchscreen";

    public static bool IsGamepad(string deviceLayoutName)
    {
        if (deviceLayoutName is "" or "Keyboard" or "Joystick" || IsTouchOrMouse(deviceLayoutName)) return false;
        return gamepadWords.Any(x => deviceLayoutName.Contains(x, StringComparison.OrdinalIgnoreCase));
    }
}
