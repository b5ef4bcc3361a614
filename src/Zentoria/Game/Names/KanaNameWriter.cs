using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;

namespace Zentoria.Game.Names;

/// <summary>Writes into the name field what the player types on the kana keyboard. While that is nothing, the letters stay for when they go back.</summary>
public sealed class KanaNameWriter : Component
{
    [Authored] VirtualKeyboardInputData _inputData = null!;
    [Authored] InputField _nameField = null!;
    [Authored] CharacterNameValidationButton _confirm = null!;

    string letters = "";

    protected override void OnEnabled()
    {
        letters = _nameField.Value;
        // Its field is empty, too; what somebody typed and gave up is no name.
        _inputData.Reset();
        _inputData.SetCharLimit(_nameField.CharacterLimit, showPlaceHolders: false);
        _inputData.ValueProperty.Subscribe(Write).AddToEnabled(this);
        _inputData.OnInputSubmit.Where(_ => !_confirm.IsDisabled).Subscribe(_ => _confirm.TriggerAction()).AddToEnabled(this);
    }

    protected override void OnDisabled()
    {
        if (_inputData.Value.Length == 0) _nameField.Value = letters;
    }

    /// <summary>Nobody sees more kana than the name keeps. Letters that still become the last one have room.</summary>
    void Write(string typed)
    {
        var limit = _nameField.CharacterLimit;
        if (typed.Length > limit && typed[limit - 1].IsKana()) _inputData.SetValue(typed[..limit], appendCarret: true, fromInputField: false);
        else _nameField.Value = TestInputValidationUtils.InputSafePostProcess(typed, 0);
    }
}
