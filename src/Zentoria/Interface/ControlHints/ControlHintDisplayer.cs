using Zentoria.Input;
using Zentoria.Input.Schemes;

namespace Zentoria.Interface.ControlHints;

/// <summary>
/// Shows hints to those who play with a gamepad, and to those at a keyboard who want them; fingers have no keys. They follow the device at once,
/// as their texts do.
/// </summary>
public sealed class ControlHintDisplayer : Component
{
    [Authored] SceneObject _content = null!;
    [Authored] string _gamepadScheme = ControlSchemes.Gamepad;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] bool _onlyForGamepads = false;
    /// <summary>Off for keys that are letters then.</summary>
    [Authored] bool _alsoWhileTyping = true;

    /// <summary>The one that it hangs on, if any.</summary>
    ButtonControlMapper? button;

    protected override void OnCreated() => button = GetInParents<ButtonControlMapper>();

    protected override void OnEnabled() => RefreshView();

    protected override void OnFrame() => RefreshView();

    public void RefreshView() => Show(IsWanted());

    public void Show(bool show) => _content.Active = show;

    bool IsWanted()
    {
        if (button is { IsInUse: false }) return false;
        var scheme = _playerInput.Value.GetEffectiveControlScheme();
        if (scheme == _gamepadScheme) return true;
        return !_onlyForGamepads && scheme != ControlSchemes.Touch && InputOptions.Instance.DisplayKeyboardHints.Value && InputUtils.IsKeyboardEnabled()
            && (_alsoWhileTyping || !InputUtils.IsInputFieldActive());
    }
}
