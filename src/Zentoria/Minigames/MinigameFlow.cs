using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Popups;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Pause;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames;

/// <summary>Forgets the state of the last game as soon as a new scene opens.</summary>
public sealed class MinigameInitializer : Component
{
    [Authored] MinigameEvents _events = null!;

    protected override void OnCreated() => _events.ArriveOnGame();
}

/// <summary>Pauses the game when the player turns to another window.</summary>
public sealed class AutoPauser : Component
{
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Quiet(1)
        .Where(static x => x).Subscribe(_ => _events.PauseGame()).AddTo(this);
}

/// <summary>Closes what is open when the player presses back, else asks whether to leave.</summary>
[Requires(typeof(ExitMinigamePopupDisplayer))]
public sealed class MinigameBackHandler : Component, IControlMapper
{
    [Authored] UIScreenStack _stack = null!;
    [Authored] InputActionReference _backAction = null!;

    public InputActionReference ActionRef => _backAction;

    protected override void OnFrame()
    {
        if (_backAction.Action is not { } back || !InputUtils.IsBackActionPressed(back)) return;
        if (!CancelableActionStack.Instance.CancelLastAction() && !_stack.CloseLast(isReplace: false, isBack: true)) Get<ExitMinigamePopupDisplayer>()!.Show();
    }
}

public sealed class ExitMinigamePopupDisplayer : Component
{
    [Authored] MinigameEvents _events = null!;
    [Authored] PopupBlueprint _exitGamePopup = null!;
    [Authored] GameText _description = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();

    public void Show() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetDescription(_description).SetConfirmationButtonText(_yes).SetCancelButtonText(_no).SetConfirmAction(_events.LeaveGame).Show();
}

public sealed class MinigameSceneUnloader : Component
{
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.GameStateProperty.Changes.Where(static x => x == GameState.Leaving)
        .Subscribe(static _ => AdditionalSceneLoader.Instance.UnloadCurrentAdditionalScene(transitionIn: true, transitionOut: false)).AddTo(this);
}
