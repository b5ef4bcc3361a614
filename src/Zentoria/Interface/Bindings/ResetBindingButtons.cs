using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Bindings;

/// <summary>Gives the action above it the game's own controls again. A related action that got one of them meanwhile has its own again, too.</summary>
public sealed class ResetActionBindingButton : BasicButton
{
    [Authored] ControlBindingSaveDataHolder _saveData = null!;
    [Authored] InputActionDataList _allActions = null!;

    IControlMapper controlMapper = null!;

    protected override void OnCreated() => controlMapper = this.ClosestControlMapper();

    protected override void ClickAction() => Reset(controlMapper.ActionRef.Action!);

    void Reset(InputAction action)
    {
        _saveData.ResetToDefault(action);
        foreach (var other in _allActions.FindRelated(action))
            if (other.Bindings.Any(
                x => x.OverridePath is { } taken && action.Bindings.Any(own => taken.Equals(own.EffectivePath, StringComparison.OrdinalIgnoreCase))))
                Reset(other);
    }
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
