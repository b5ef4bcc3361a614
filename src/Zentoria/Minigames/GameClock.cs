using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames;

/// <summary>How long the running game has been played.</summary>
public sealed class GameClock : DataAsset
{
    readonly ObservableValue<double> property = new();

    public ReadOnlyValue<double> ElapsedTimeMsProperty => property;
    public double ElapsedTimeMs => property.Value;

    /// <summary>The whole seconds played; tells only when they change.</summary>
    public Observable<int> ElapsedTimeSecondsRoundedProperty => property.Select(static x => (int)(x / 1000)).DistinctUntilChanged();
    public int ElapsedTimeSeconds => (int)(ElapsedTimeMs / 1000);

    public void IncrementInMs(double milliseconds) => property.SetValue(ElapsedTimeMs + milliseconds);

    public void IncrementInSeconds(float seconds) => IncrementInMs(seconds * 1000);

    public void Reset() => property.SetValue(0);
}

public sealed class ClockUpdater : Component
{
    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] ZenModeReactiveVariable? _zenMode = null;

    readonly SerialDisposable pause = new();
    bool running;

    protected override void OnStart()
    {
        pause.AddTo(this);
        _clock.Reset();
        _events.GameStateProperty.Subscribe(OnStateChanged).AddTo(this);
        _events.OnPauseClock.Subscribe(PauseFor).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (this.running && _zenMode is not { Value: true }) _clock.IncrementInSeconds(App.Current.Time.DeltaTime);
    }

    void OnStateChanged(GameState state)
    {
        pause.Disposable = null;
        if (state == GameState.Init) _clock.Reset();
        this.running = state == GameState.Started;
    }

    void PauseFor(float seconds)
    {
        this.running = false;
        pause.Disposable = Later.Seconds(seconds, () => this.running = _events.CurrentState == GameState.Started);
    }
}

/// <summary>Lets the clock stand still for a while.</summary>
public sealed class GameClockPauser : TriggerableAction
{
    [Authored] float _durationSec = 3;
    [Authored] MinigameEvents _events = null!;

    public override void Trigger(SceneObject? source) => _events.PauseClock(_durationSec);
}
