using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.ControlHints;

/// <summary>Tells within a text how to click.</summary>
public sealed class ClickTextFormatter : TextFormatter
{
    [Authored] InputTextLibrary _library = null!;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] string _clickParameterKey = "#CLICK";

    public override string ProcessString(string originalString) =>
        originalString.Contains(_clickParameterKey) ? originalString.Replace(_clickParameterKey, _library.GetClickText(_playerInput.Value)) : originalString;
}

/// <summary>Tells within a text what to press for an action.</summary>
public sealed class InputTextFormatter : TextFormatter
{
    [Authored] string _parameterKey = "";
    [Authored] InputActionReference _inputAction = null!;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] InputTextLibrary _inputTextLibrary = null!;
    [Authored] bool _clickIsAlsoPossible = false;

    public override string ProcessString(string originalString) =>
        originalString.Contains(_parameterKey) ? originalString.Replace(_parameterKey, GetInputString()) : originalString;

    public string GetInputString() =>
        _inputTextLibrary.GetCurrentClickOrPressedLocalizedInputText(_inputAction.Action!, _playerInput.Value, _clickIsAlsoPossible);
}

/// <summary>Tells those with a gamepad something else than everybody else.</summary>
public class DeviceTextFormatter : TextFormatter
{
    [Authored] string _parameterKey = "";
    [Authored] GameText _text = new();
    [Authored] GameText _gamepadText = new();
    [Authored] PlayerInputVariable _playerInput = null!;

    protected virtual GameText Text => _text;

    public override string ProcessString(string originalString) =>
        originalString.Contains(_parameterKey)
            ? originalString.Replace(_parameterKey, _playerInput.Value.IsGamepadCurrentControl() ? _gamepadText : Text) : originalString;
}
