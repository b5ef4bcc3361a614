/*
 * Decides when a text field needs the game's own keyboard, and whether that keyboard or a text
 * field takes the input now.
 */
using Zentoria.Input.Schemes;
using Zentoria.Input.VirtualKeyboards;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input;

public static partial class InputUtils
{
    const float GamepadRecencySec = 100;

    /// <summary>Whether a text field should open the game's own keyboard.</summary>
    public static bool RequireOnScreenKeyboard()
    {
        if (Utils.IsSwitch(runtime: true)) return false;
        // Any one of these is enough, even with a keyboard attached; otherwise a gamepad must be
        // enabled with no keyboard, outside Linux.
        if (Utils.IsSteamDeck || InputOptions.Instance.AlwaysUseVirtualKeyboard.Value || IsGamepadRecentlyUsed(GamepadRecencySec)) return true;
        return !IsKeyboardEnabled() && !Utils.IsLinux(runtime: true) && IsGamepadEnabled();
    }

    public static bool IsOnScreenKeyboardActive() => OnScreenVirtualKeyboard.Instance is { Active: true };

    public static bool IsInputFieldOrOnScreenKeyboardActive() => IsOnScreenKeyboardActive() || IsInputFieldActive();
}
