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
    readonly ObservableValue<GameState> _gameStateProperty = new();
    readonly Subject<Unit> _onSuccess = new();
    readonly Subject<Unit> _onFail = new();
    readonly Subject<float> _onPauseClock = new();

    public ReadOnlyValue<GameState> GameStateProperty => _gameStateProperty;
    public GameState CurrentState => _gameStateProperty.Value;
    public Observable<Unit> OnSuccess => _onSuccess;
    public Observable<Unit> OnFail => _onFail;

    /// <summary>For how many seconds the clock is to stand still.</summary>
    public Observable<float> OnPauseClock => _onPauseClock;

    public void SetState(GameState state) => _gameStateProperty.SetValue(state);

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

    public void NotifySuccess() => _onSuccess.OnNext(Unit.Default);

    public void NotifyFail() => _onFail.OnNext(Unit.Default);

    public void PauseClock(float durationSec) => _onPauseClock.OnNext(durationSec);
}
