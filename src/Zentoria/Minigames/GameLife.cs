namespace Zentoria.Minigames;

public sealed class GameLife : DataAsset
{
    readonly ObservableValue<int> property = new();
    readonly Subject<Unit> onLifeLost = new();

    public ReadOnlyValue<int> Property => property;
    public int Value => property.Value;
    public Observable<Unit> OnLifeLost => onLifeLost;

    public void Set(int lives) => property.SetValue(lives);

    public void LooseOne()
    {
        Set(Value - 1);
        onLifeLost.OnNext(Unit.Default);
    }
}

/// <summary>How many lives a game begins with.</summary>
public sealed class GameLifeNumberData : DataAsset
{
    [Authored] int _maxTrial = 5;

    public int Value => _maxTrial;
}

/// <summary>Gives the lives back before every game; in zen mode nobody runs out of them.</summary>
public sealed class GameLifeInitializer : Component
{
    [Authored] GameLifeNumberData _maxLife = null!;
    [Authored] GameLife _currentLife = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] ZenModeReactiveVariable? _zenMode = null;

    protected override void OnCreated()
    {
        _events.GameStateProperty.Where(static x => x is GameState.NotStarted or GameState.Init).Subscribe(_ => SetLives()).AddTo(this);
        _zenMode?.Property.Subscribe(_ => SetLives()).AddTo(this);
    }

    void SetLives() => _currentLife.Set(_zenMode is { Value: true } ? int.MaxValue : _maxLife.Value);
}

public sealed class LifeRelatedGameOverTrigger : Component
{
    [Authored] GameLife _currentLife = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _currentLife.Property.Changes.Where(static x => x == 0).Subscribe(_ =>
    {
        if (_events.CurrentState is GameState.Started or GameState.Paused) _events.GameOver();
    }).AddTo(this);
}
