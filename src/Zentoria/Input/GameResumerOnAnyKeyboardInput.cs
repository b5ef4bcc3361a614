using Zentoria.Engine.Input;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Input;

/// <summary>Any key of the keyboard ends a pause.</summary>
public sealed class GameResumerOnAnyKeyboardInput : Component
{
    readonly SerialDisposable diposable = new();

    protected override void OnCreated() => diposable.AddTo(this);

    protected override void OnEnabled() => diposable.Disposable = GamePauseManager.Instance.OnGamePaused.Subscribe(_ => WaitForKey());

    protected override void OnDisabled() => diposable.Disposable = null;

    /// <summary>From here on it is the key that is awaited, and no further pause.</summary>
    void WaitForKey() =>
        diposable.Disposable = InputSystem.Instance.ControlChanged.Where(static x => x is KeyControl { IsPressed: true }).Subscribe(_ => Resume());

    void Resume()
    {
        diposable.Disposable = null;
        GamePauseManager.Instance.ResumeGame();
    }
}
