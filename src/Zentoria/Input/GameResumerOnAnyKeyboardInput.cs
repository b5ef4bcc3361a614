using Zentoria.Engine.Input;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Input;

/// <summary>Any key ends a pause, as does any button of another gamepad, and does nothing else.</summary>
public sealed class GameResumerOnAnyKeyboardInput : Component
{
    readonly SerialDisposable diposable = new();

    protected override void OnCreated() => diposable.AddTo(this);

    protected override void OnEnabled() => diposable.Disposable = GamePauseManager.Instance.OnGamePaused.Subscribe(_ => WaitForKey());

    protected override void OnDisabled() => diposable.Disposable = null;

    /// <summary>From here on it is the key that is awaited, and no further pause.</summary>
    void WaitForKey() =>
        diposable.Disposable = InputSystem.Instance.ControlChanged
            .Where(static x => x is ButtonControl { IsPressed: true, Device: Keyboard or Gamepad }).Subscribe(_ => Resume());

    void Resume()
    {
        diposable.Disposable = null;
        InputSystem.Instance.KeepFromActions();
        GamePauseManager.Instance.ResumeGame();
    }
}
