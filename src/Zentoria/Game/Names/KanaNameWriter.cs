using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.KanaConversion;

namespace Zentoria.Game.Names;

/// <summary>Writes into the name field what the player types on the kana keyboard. While that is nothing, the letters stay for when they go back.</summary>
public sealed class KanaNameWriter : Component
{
    [Authored] VirtualKeyboardInputData _inputData = null!;
    [Authored] InputField _nameField = null!;

    string letters = "";

    protected override void OnEnabled()
    {
        letters = _nameField.Value;
        // Its field is empty, too; what somebody typed and gave up is no name.
        _inputData.Reset();
        _inputData.ValueProperty.Subscribe(name => _nameField.Value = TestInputValidationUtils.InputSafePostProcess(name, 0)).AddToEnabled(this);
    }

    protected override void OnDisabled()
    {
        if (_inputData.Value.Length == 0) _nameField.Value = letters;
    }
}
