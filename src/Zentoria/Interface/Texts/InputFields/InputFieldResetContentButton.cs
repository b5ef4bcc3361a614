/*
 * Empties the field on a click, then raises its edit-ended event with the empty text, since no
 * typing ends here.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Texts.InputFields;

public sealed class InputFieldResetContentButton : BasicButton
{
    [Authored] InputField _inputField = null!;

    protected override void ClickAction()
    {
        _inputField.Value = "";
        _inputField.RaiseEditEnded("");
    }
}
