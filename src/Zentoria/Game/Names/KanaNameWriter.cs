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
        // The keyboard begins empty: what was typed on it before and given up is no name.
        _inputData.Reset();
        _inputData.SetCharLimit(_nameField.CharacterLimit, showPlaceHolders: false);
        _inputData.ValueProperty.Subscribe(Write).AddToEnabled(this);
        _inputData.OnInputSubmit.Where(_ => !_confirm.IsDisabled).Subscribe(_ => _confirm.TriggerAction()).AddToEnabled(this);
    }

    protected override void OnDisabled()
    {
        if (_inputData.Value.Length == 0) _nameField.Value = letters;
    }

    /// <summary>Drops kana for which the name has no room. Latin letters may stand there until they have become the last kana.</summary>
    void Write(string typed)
    {
        var limit = _nameField.CharacterLimit;
        if (typed.Length > limit && typed[limit - 1].IsKana()) _inputData.SetValue(typed[..limit], appendCarret: true, fromInputField: false);
        else _nameField.Value = TestInputValidationUtils.InputSafePostProcess(typed, 0);
    }
}
