using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.ControlHints;

/// <summary>
/// Says what to press: the key's name on a keyboard, the button's picture on a gamepad, a click where pointing is the way. It
/// always speaks of the device in use.
/// </summary>
public sealed class InputTextLibrary : DataAsset
{
    const string sprite = "<sprite";
    const string valueKey = "#VALUE";
    const float recentlySec = 100;

    static readonly string[] gamepadWords = ["gamepad", "dpad", "d-pad", "shoulder", "trigger", "button", "stick", "select", "start"];

    readonly Dictionary<string, GameText> libraryDict = [];

    [Authored] PairPathText[] _library = [];
    [Authored] TextFormatter? _inputStyleFormatter = null;
    [Authored] GameText _clickText = new();
    [Authored] GameText _clickHereOrPressText = new();
    [Authored] GameText _pressText = new();
    [Authored] EmojiData[] _emojis = [];
    [Authored] InputActionReference? _virtualMouseClick = null;
    [Authored] InputActionReference? _virtualMouseMoveRight = null;
    [Authored] GameText _virtualMouseClickText = new();

    public enum GamepadType { Xbox, Playstation, Switch }

    public void InitLibrary()
    {
        libraryDict.Clear();
        foreach (var pair in _library) libraryDict[pair.NativeText] = pair.Text;
    }

    /// <summary>The whole instruction, for example "Press [E]".</summary>
    public string GetCurrentClickOrPressedLocalizedInputText(InputAction action, PlayerInput? playerInput, bool clickIsAlsoPossible)
    {
        var control = InputUtils.IsGamepadEnabled() || InputUtils.IsKeyboardEnabled() ? GetCurrentLocalizedInputText(action, playerInput) : "";
        if (control == "") return GetClickText(playerInput);
        var press = GetPressKeyControlText(control);
        return clickIsAlsoPossible && !playerInput.IsGamepadCurrentControl() ? _clickHereOrPressText.Replace(valueKey, press) : press;
    }

    /// <summary>The control of the device in use.</summary>
    /// <param name="name">A part of a composite, such as one direction.</param>
    public string GetCurrentLocalizedInputText(InputAction action, PlayerInput? playerInput, string name = "", bool displayBrackets = false)
    {
        var path = action.GetCurrentBindingPath(out var device, playerInput, name);
        return TryGetEmoji(path, device) is not "" and var picture
            ? picture
            : Localize(action.GetCurrentBindingDisplayString(playerInput, name, "", showOnlyFirst: true), displayBrackets);
    }

    /// <summary>The control of a certain group of devices.</summary>
    public string GetLocalizedInputText(InputAction action, string bindingGroup, string compositePart, string compositeName, bool showOnlyFirst,
        bool displayBrackets)
    {
        if (bindingGroup == ControlSchemes.Gamepad)
        {
            var path = action.GetBindingPathFromGroup(bindingGroup, compositePart, compositeName, out var device);
            if (TryGetEmoji(path, device) is not "" and var picture) return picture;
        }
        return Localize(action.GetBindingFromGroupDisplayString(bindingGroup, compositePart, compositeName, showOnlyFirst), displayBrackets);
    }

    public string GetLocalizedInputText(string fullPath, string bindingGroup, bool displayBrackets)
    {
        if (bindingGroup == ControlSchemes.Gamepad && TryGetEmoji(fullPath, GetMostProbableGamepadType()) is not "" and var picture) return picture;
        return Localize(ControlPath.ToText(fullPath), displayBrackets);
    }

    public string LocalizeControl(InputControl inputControl) =>
        TryGetEmoji(inputControl.PathInDevice, inputControl.Device.Name) is not "" and var picture ? picture : LocalizeDisplayText(inputControl.DisplayName);

    public string LocalizeDisplayText(string displayText)
    {
        if (libraryDict.Count == 0) InitLibrary();
        return libraryDict.TryGetValue(displayText, out var text) ? text : displayText;
    }

    public string GetPressKeyControlText(string displayText) => _pressText.Replace(valueKey, InBrackets(displayText));

    public string GetClickText(PlayerInput? playerInput) =>
        InputUtils.HasVirtualMouse() && _virtualMouseClick?.Action is not null ? GetVirtualMouseClickText(playerInput) : _clickText;

    /// <summary>How to point and click without a mouse; without a control for it simply to click.</summary>
    public string GetVirtualMouseClickText(PlayerInput? playerInput)
    {
        if (_virtualMouseClick?.Action is not { } click || GetCurrentLocalizedInputText(click, playerInput) is not { Length: > 0 } button) return _clickText;
        var stick = _virtualMouseMoveRight?.Action is { } move ? GetCurrentLocalizedInputText(move, playerInput) : "";
        return _virtualMouseClickText.Replace("#VM_CTRL", Style(stick)).Replace("#VM_CLICK", Style(InBrackets(button)));
    }

    /// <summary>The picture of a control, if what is played with is a gamepad and has one.</summary>
    public string TryGetEmoji(string fullCommandPath, string deviceName)
    {
        var isGamepad = DeviceNames.IsGamepad(deviceName) || IsGamepadRelatedPath(fullCommandPath) || InputUtils.IsGamepadRecentlyUsed(recentlySec);
        return isGamepad ? TryGetEmoji(fullCommandPath, GetMostProbableGamepadType()) : "";
    }

    public string TryGetEmoji(string fullCommandPath, GamepadType gamepad)
    {
        var path = fullCommandPath.StartsWith('<') ? fullCommandPath[(fullCommandPath.IndexOf('>') + 1)..] : fullCommandPath;
        var control = path.TrimStart('/').Replace('/', '_');
        if (control == "" || Array.Find(_emojis, x => x.GamepadType == gamepad) is not { } family) return "";
        var name = $"{family.Prefix}_{control}";
        return family.SpriteAsset?.Has(name) == true ? $"{sprite} name={name}>" : "";
    }

    public static bool IsGamepadRelatedPath(string fullCommandPath) =>
        gamepadWords.Any(x => fullCommandPath.Contains(x, StringComparison.OrdinalIgnoreCase));

    /// <summary>The family of the pad in use; with none, whichever is plugged in.</summary>
    public static GamepadType GetMostProbableGamepadType() =>
        InputSystem.Instance.Gamepad is PlayStationGamepad || (!InputUtils.IsXboxGamepadEnabled() && InputUtils.IsPlaystationGamepadEnabled())
            ? GamepadType.Playstation
            : GamepadType.Xbox;

    /// <summary>What texts speak of: those that stay on the screen are written anew once it is another.</summary>
    public static (string Scheme, GamepadType Gamepad) GetDeviceInUse(PlayerInput? playerInput) =>
        (playerInput.GetEffectiveControlScheme(), GetMostProbableGamepadType());

    protected override void OnLoaded() => InitLibrary();

    string Localize(string displayText, bool displayBrackets)
    {
        if (displayText == "") return "";
        var text = LocalizeDisplayText(displayText);
        return displayBrackets ? $"[{text}]" : text;
    }

    string Style(string control) => _inputStyleFormatter == null ? control : _inputStyleFormatter.Format(control);

    /// <summary>Pictures need none.</summary>
    static string InBrackets(string control) => control == "" || control.StartsWith(sprite, StringComparison.Ordinal) ? control : $"[{control}]";
}

/// <summary>The game's own word for a control that the system names.</summary>
public sealed class PairPathText
{
    [Authored] public string NativeText = "";
    [Authored] public GameText Text = new();
}

/// <summary>The pictures of one family of gamepads.</summary>
public sealed class EmojiData
{
    [Authored] public InputTextLibrary.GamepadType GamepadType;
    [Authored] public string Prefix = "";
    [Authored] public SpriteAsset? SpriteAsset;
}
