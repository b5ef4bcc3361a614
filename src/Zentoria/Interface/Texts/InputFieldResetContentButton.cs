using Zentoria.Engine.Canvas.Controls;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;

namespace Zentoria.Interface.Texts;

/// <summary>Empties a field for something else to be typed. The button is there while something stands in the field.</summary>
public sealed class InputFieldResetContentButton : BasicButton
{
    [Authored] InputField _inputField = null!;
    [Authored] PlayerInputVariable _playerInput = null!;

    protected override void OnStart()
    {
        base.OnStart();
        Object.Active = _inputField.Value != "";
        _inputField.Changed.Subscribe(x => Object.Active = x != "").AddTo(this);
    }

    protected override void ClickAction()
    {
        _inputField.Value = "";
        _inputField.RaiseEditEnded("");
        _inputField.ActivateForKeyboard(_playerInput.Value);
    }
}
