using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Buttons;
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

    /// <summary>The action has a letter key, and letters are being typed: on keys that lie open, as in a game about reading, or into a field that is not chosen yet.</summary>
    public static bool IsLetterForText(InputAction action) => action.WasTypedThisFrame()
        && (App.Current.Scenes.FindComponents<KeyboardCharKey>().Any(static x => x.AllowPhysicalSupport() && x.Button.IsClickableAndInteractable())
            || !IsSpace() && App.Current.Scenes.FindComponents<InputFieldAutoActivatorOnKeyboardKeyPressed>().Any(static x => x.WaitsForLetters));

    /// <summary>No answer begins with it.</summary>
    static bool IsSpace() => InputSystem.Instance.Keyboard?[Key.Space].WasPressedThisFrame == true;

    public static bool IsInputFieldOrOnScreenKeyboardActive() => IsOnScreenKeyboardActive() || InputUtils.IsInputFieldActive();
}
