using Zentoria.Input;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Keyboards;

public static class OnScreenKeyboardUtils
{
    const float gamepadRecencySec = 100;

    /// <summary>Whether a text field should open the game's own keyboard.</summary>
    public static bool RequireOnScreenKeyboard()
    {
        if (Utils.IsSwitch(runtime: true)) return false;
        if (Utils.IsSteamDeck || InputOptions.Instance.AlwaysUseVirtualKeyboard.Value || InputUtils.IsGamepadInHands(gamepadRecencySec)) return true;
        return !InputUtils.IsKeyboardEnabled() && !Utils.IsLinux(runtime: true) && InputUtils.IsGamepadEnabled();
    }

    public static bool IsOnScreenKeyboardActive() => OnScreenVirtualKeyboard.Instance is { Active: true };

    public static bool IsInputFieldOrOnScreenKeyboardActive() => IsOnScreenKeyboardActive() || InputUtils.IsInputFieldActive();
}
