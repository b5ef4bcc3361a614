using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Bindings;

/// <summary>Gives the action above it the game's own controls again.</summary>
public sealed class ResetActionBindingButton : BasicButton
{
    [Authored] ControlBindingSaveDataHolder _saveData = null!;

    IControlMapper controlMapper = null!;

    protected override void OnCreated() => controlMapper = this.ClosestControlMapper();

    protected override void ClickAction() => _saveData.ResetToDefault(controlMapper.ActionRef.Action!);
}

/// <summary>Does so for all actions, after a question.</summary>
public sealed class ResetAllActionsBindingButton : BasicButton
{
    [Authored] ControlBindingSaveDataHolder _saveData = null!;
    [Authored] PopupBlueprint _confirmationPopup = null!;
    [Authored] GameText _confirmationText = new();
    [Authored] GameText _cancel = new();
    [Authored] GameText _yes = new();
    [Authored] Sprite? _warningImage = null;

    protected override void ClickAction() => PopupManager.Instance?.Create(_confirmationPopup)
        .SetDescription(_confirmationText).SetImage(_warningImage).SetConfirmationButtonText(_yes).SetCancelButtonText(_cancel)
        .SetConfirmAction(ResetAll).Show();

    public void ResetAll() => _saveData.ResetAllToDefault();
}
