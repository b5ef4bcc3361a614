namespace Zentoria.Minigames;

public sealed class GameScoreVariable : DataAsset
{
    readonly ObservableValue<int> score = new();
    readonly Subject<int> onScoreIncremented = new();

    public ReadOnlyValue<int> Score => score;
    public Observable<int> OnScoreIncremented => onScoreIncremented;
    public int Value => score.Value;

    public void Increment(int increment)
    {
        Set(Value + increment);
        onScoreIncremented.OnNext(increment);
    }

    public void Set(int score) => this.score.SetValue(score);

    public void Reset() => Set(0);
}

/// <summary>Clears the score before the next game and when the player leaves.</summary>
public sealed class ScoreReseter : Component
{
    [Authored] GameScoreVariable _score = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.GameStateProperty
        .Where(static x => x is GameState.NotStarted or GameState.Init or GameState.Leaving).Subscribe(_ => _score.Reset()).AddTo(this);

    protected override void OnDestroyed() => _score.Reset();
}

/// <summary>Successes in a row, as far as they multiply the score.</summary>
public sealed class GameComboVariable : DataAsset
{
    [Authored] int _maxValue = 99;

    readonly ObservableValue<int> combo = new();

    public ReadOnlyValue<int> CurrentCombo => combo;
    public int Value => combo.Value;
    public bool IsMax => Value == _maxValue;

    public void Increment()
    {
        if (Value < _maxValue) combo.SetValue(Value + 1);
    }

    public void Decrement()
    {
        if (Value > 0) combo.SetValue(Value - 1);
    }

    public void Reset() => combo.SetValue(0);
}

/// <summary>Whether the game is played without clock, score and end.</summary>
public sealed class ZenModeReactiveVariable : ReactiveVariable<bool>;

/// <summary>Takes the wish of the player over from a minigame's own option.</summary>
public abstract class ZenModeSetter : Component
{
    [Authored] ZenModeReactiveVariable _zenModeVariable = null!;

    protected abstract ReadOnlyValue<bool> IsEnabledProperty { get; }

    protected override void OnStart() => IsEnabledProperty.Subscribe(x => _zenModeVariable.SetValue(x)).AddTo(this);
}
