namespace Zentoria.Minigames;

public enum GameState
{
    NotStarted = 0,
    Paused = 1,
    Started = 2,
    GameOver = 3,
    Init = 4,
    Leaving = 5,
}

/// <summary>How far the minigame is, and what the player does well or badly in it. Everything in a minigame's scene follows it.</summary>
public sealed class MinigameEvents : DataAsset
{
    readonly ObservableValue<GameState> gameStateProperty = new();
    readonly Subject<Unit> onSuccess = new();
    readonly Subject<Unit> onFail = new();
    readonly Subject<float> onPauseClock = new();

    public ReadOnlyValue<GameState> GameStateProperty => gameStateProperty;
    public GameState CurrentState => gameStateProperty.Value;
    public Observable<Unit> OnSuccess => onSuccess;
    public Observable<Unit> OnFail => onFail;

    /// <summary>For how many seconds the clock is to stand still.</summary>
    public Observable<float> OnPauseClock => onPauseClock;

    public void SetState(GameState state) => gameStateProperty.SetValue(state);

    public void StartGame()
    {
        SetState(GameState.Init);
        SetState(GameState.Started);
    }

    public void PauseGame()
    {
        if (CurrentState == GameState.Started) SetState(GameState.Paused);
    }

    public void ResumeGame()
    {
        if (CurrentState == GameState.Paused) SetState(GameState.Started);
    }

    public void GameOver() => SetState(GameState.GameOver);

    public void StopGame() => SetState(GameState.NotStarted);

    public void ArriveOnGame() => SetState(GameState.NotStarted);

    public void LeaveGame() => SetState(GameState.Leaving);

    public void NotifySuccess() => onSuccess.OnNext(Unit.Default);

    public void NotifyFail() => onFail.OnNext(Unit.Default);

    public void PauseClock(float durationSec) => onPauseClock.OnNext(durationSec);
}
