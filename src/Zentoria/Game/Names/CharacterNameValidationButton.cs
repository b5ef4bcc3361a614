using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Save.Player;

namespace Zentoria.Game.Names;

public sealed class CharacterNameValidationButton : BasicButton
{
    [Authored] CharacterNameSavedDataHolder _savedData = null!;
    [Authored] InputField _inputField = null!;
    [Authored] IntDataHolder _minCharacterNameLength = null!;

    protected override void OnEnabled()
    {
        Check(_inputField.Value);
        _inputField.Changed.Subscribe(Check).AddToEnabled(this);
        _inputField.Submitted.Where(_ => !IsDisabled).Subscribe(_ => TriggerAction()).AddToEnabled(this);
    }

    protected override void ClickAction() => _savedData.ChangeName(_inputField.Value.Trim());

    void Check(string? name) => Enable(name is not null && name.Trim().Length >= _minCharacterNameLength.Value);
}
