using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Popups;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.FrontEnd;

/// <summary>One press of back undoes one thing: what is open on a screen, else the screen. Leaving the game is asked about.</summary>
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
    /// <summary>Where there is nothing to go back from, back opens this.</summary>
    [Authored] UIScreen? _menu = null;

    public InputActionReference ActionRef => _backAction;

    protected override void OnStart()
    {
        _backAction.Action?.Enable();
        _exitGameAction.Action?.Enable();
    }

    protected override void OnFrame()
    {
        if (SceneLoader.Instance is { IsBusy: true } || TutorialManager.Instance is { IsTutorialRunning: true }
            || IsSceneRunning() && _stack.GetLast() is not { ClosesDuringScenes: true }) return;
        var isExiting = IsPressed(_exitGameAction);
        if (IsPressed(_backAction))
        {
            if (BackAction()) return;
            if (isExiting) ShowExitGamePopup();
            else _menu?.Open();
        }
        else if (isExiting && _stack.IsEmpty) ShowExitGamePopup();
    }

    /// <summary>False when nothing was open.</summary>
    public bool BackAction() => CancelableActionStack.Instance.CancelLastAction() || _stack.CloseLast(isReplace: false, isBack: true);

    public void ShowExitGamePopup() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetDescription(_description)
        .SetCancelButtonText(_no)
        .SetConfirmationButtonText(_yes)
        .SetConfirmAction(() => Utils.ExitGame(_exitOnlyNotified))
        .Show();

    static bool IsSceneRunning() =>
        ActionSequenceEvents.Instance.ShouldHideUI || ActionSequenceEvents.Instance.IsThereAnyUnskippableActionSequenceRelatedToPlayer();

    /// <summary>A letter belongs to the text that is being written.</summary>
    static bool IsPressed(InputActionReference action) => action.Action is { } found && InputUtils.IsBackActionPressed(found)
        && !(InputUtils.IsInputFieldActive() && found.WasTypedThisFrame());
}
