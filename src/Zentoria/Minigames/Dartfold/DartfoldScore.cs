using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames.Dartfold;

public sealed class DartfoldScoreComputer : Component
{
    [Authored] GameScoreVariable _score = null!;
    [Authored] DartfoldConfig _config = null!;
    [Authored] DartfoldPool _kanaPool = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] GameComboVariable _combo = null!;
    [Authored] ZenModeReactiveVariable _zenMode = null!;

    protected override void OnStart() => _events.OnSuccess.Subscribe(_ => _score.Increment(GetScoreIncrement())).AddTo(this);

    public int GetScoreIncrement()
    {
        if (_zenMode.Value) return 0;
        var isCustom = DartfoldOptions.Instance.KanaSelectionOption.Value == DartfoldOptions.Custom;
        return (int)(_config.GetScore(_kanaPool.Length, _kanaPool.MaxKana, isCustom) * Math.Max(1, _combo.Value));
    }
}

public sealed class DartfoldComboHandler : Component
{
    [Authored] GameComboVariable _combo = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] DartfoldConfig _config = null!;

    int currentComboCountBeforeIncrease;

    protected override void OnStart()
    {
        _events.GameStateProperty.Where(static x => x == GameState.Init).Subscribe(_ => Init()).AddTo(this);
        _events.OnFail.Subscribe(_ => _combo.Reset()).AddTo(this);
        _events.OnSuccess.Subscribe(_ => CountSuccess()).AddTo(this);
    }

    void Init()
    {
        _combo.Reset();
        currentComboCountBeforeIncrease = 0;
    }

    void CountSuccess()
    {
        if (++currentComboCountBeforeIncrease < _config.ConsecutiveAnswersForComboIncrease) return;
        _combo.Increment();
        currentComboCountBeforeIncrease = 0;
    }
}

/// <summary>Fires once the score is high enough to find out what the throwers hide.</summary>
public sealed class DartfoldSecretTrigger : BaseTrigger
{
    [Authored] DartfoldConfig _config = null!;
    [Authored] GameScoreVariable _score = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) _score.Score.Where(x => x >= _config.SecretUnlockThreshold).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
