using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Popups;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.FrontEnd;

/// <summary>Undoes one thing with each press of back: what is open on a screen, else the screen. Asks before the game is left.</summary>
public sealed class BackActionHandler : Component, IControlMapper
{
    [Authored] UIScreenStack _stack = null!;
    [Authored] InputActionReference _backAction = null!;
    [Authored] InputActionReference _exitGameAction = null!;
    [Authored] bool _exitOnlyNotified = false;
    [Authored] PopupBlueprint _exitGamePopup = null!;
    [Authored] GameText _description = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();
    /// <summary>The screen that back opens when there is nothing to go back from.</summary>
    [Authored] UIScreen? _menu = null;

    public InputActionReference ActionRef => _backAction;

    protected override void OnStart()
    {
        _backAction.Action?.Enable();
        _exitGameAction.Action?.Enable();
    }

    protected override void OnFrame()
    {
        if (!CanGoBack()) return;
        var isExiting = IsPressed(_exitGameAction);
        if (IsPressed(_backAction))
        {
            if (BackAction()) return;
            if (isExiting) ShowExitGamePopup();
            else _menu?.Open();
        }
        else if (isExiting && _stack.IsEmpty) ShowExitGamePopup();
    }

    /// <summary>Closes one thing; false when nothing was open.</summary>
    public bool BackAction() => CancelableActionStack.Instance.CancelLastAction() || _stack.CloseLast(isReplace: false, isBack: true);

    public void ShowExitGamePopup() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetDescription(_description)
        .SetCancelButtonText(_no)
        .SetConfirmationButtonText(_yes)
        .SetConfirmAction(() => Utils.ExitGame(_exitOnlyNotified))
        .Show();

    bool CanGoBack()
    {
        if (SceneLoader.Instance is { IsBusy: true }) return false;
        // An explanation that asks for nothing to be done is read to its end.
        if (TutorialManager.Instance?.CurrentTutorialStep.Value is { Deed: "" }) return false;
        return !IsSceneRunning() || _stack.GetLast() is { ClosesDuringScenes: true };
    }

    static bool IsSceneRunning() =>
        ActionSequenceEvents.Instance.ShouldHideUI || ActionSequenceEvents.Instance.IsThereAnyUnskippableActionSequenceRelatedToPlayer();

    static bool IsPressed(InputActionReference action) => action.Action is { } found && InputUtils.IsBackActionPressed(found);
}
