using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Pause;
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

/// <summary>
/// Back closes what is open. Else it leads one step back: a game pauses or goes on, a result gives way to the options, and from
/// there the player leaves.
/// </summary>
public sealed class MinigameBackHandler : Component, IControlMapper
{
    [Authored] MinigameEvents _events = null!;
    [Authored] UIScreenStack _stack = null!;
    [Authored] InputActionReference _backAction = null!;

    public InputActionReference ActionRef => _backAction;

    protected override void OnFrame()
    {
        if (SceneLoader.Instance is { IsBusy: true } || _backAction.Action is not { } back || !InputUtils.IsBackActionPressed(back)
            || OnScreenKeyboardUtils.IsLetterForText(back)) return;
        if (!CancelableActionStack.Instance.CancelLastAction() && !_stack.CloseLast(isReplace: false, isBack: true)) GoBack();
    }

    void GoBack()
    {
        switch (_events.CurrentState)
        {
            case GameState.Started: _events.PauseGame(); break;
            case GameState.Paused: _events.ResumeGame(); break;
            case GameState.GameOver: _events.StopGame(); break;
            case GameState.NotStarted: _events.LeaveGame(); break;
        }
    }
}

public sealed class MinigameSceneUnloader : Component
{
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.GameStateProperty.Changes.Where(static x => x == GameState.Leaving)
        .Subscribe(static _ => AdditionalSceneLoader.Instance.UnloadCurrentAdditionalScene(transitionIn: true, transitionOut: false)).AddTo(this);
}
