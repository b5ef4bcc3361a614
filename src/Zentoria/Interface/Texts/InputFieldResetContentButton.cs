using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Texts;

/// <summary>Empties a field. The button is there while something stands in the field.</summary>
public sealed class InputFieldResetContentButton : BasicButton
{
    [Authored] InputField _inputField = null!;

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
    }
}
