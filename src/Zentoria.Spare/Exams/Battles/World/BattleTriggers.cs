using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

/// <summary>Fires once, after the first defeat.</summary>
public sealed class TriggerAfterBattleFailed : BaseTrigger
{
    // The screen closes first.
    internal const int framesBeforeTrigger = 2;

    [Authored] float _delaySec = 0;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    /// <summary>Silent for who has won already.</summary>
    [Authored] bool _dontCheckIfBattledAlreadyWon = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (_dontCheckIfBattledAlreadyWon && _battleSavedData.HasWonBattle(_battle)) return;
        _battle.FirstEnding(won: false).DelayFrame(framesBeforeTrigger).DelaySeconds(_delaySec).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class TriggerAfterFirstBattleVictory : BaseTrigger
{
    [Authored] float _delaySec = 0;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    [Authored] bool _triggerOnStartIfBattleCompleted = false;
    [Authored] bool _dontListenVictory = false;
    /// <summary>Notices a victory that nobody told of.</summary>
    [Authored] bool _forceHackTrigger = false;

    bool didTrigger;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (_dontListenVictory || _battleSavedData.HasWonBattle(_battle)) return;
        _battle.FirstVictory().DelayFrame(TriggerAfterBattleFailed.framesBeforeTrigger).DelaySeconds(_delaySec).Subscribe(_ => Trigger()).AddTo(this);
    }

    protected override void OnStart()
    {
        if (_triggerOnStartIfBattleCompleted && _battleSavedData.HasWonBattle(_battle)) Trigger();
    }

    protected override void OnFrame()
    {
        if (didTrigger || !_forceHackTrigger || !_dontListenVictory || !_battleSavedData.HasWonBattle(_battle)) return;
        didTrigger = true;
        Trigger();
    }
}

/// <summary>Fires when all of them have three stars.</summary>
public sealed class TriggerAfterPerfectBattlesVictory : BaseTrigger
{
    [Authored] BattleData[] _battles = [];
    [Authored] BattleSavedDataHolder _savedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;

    protected override void OnStart()
    {
        if (_triggerOnStartIfCompleted && ShouldTrigger()) Trigger();
        else _savedData.OnBattleScoreUpdated.Subscribe(_ => TriggerIfNeeded()).AddTo(this);
    }

    public bool ShouldTrigger() => Array.TrueForAll(_battles, x => _savedData.GetStars(x.Key) == BattleSavedDataHolder.MostStars);

    public void TriggerIfNeeded()
    {
        if (ShouldTrigger()) Trigger();
    }
}

/// <summary>The same for one battle, once.</summary>
public sealed class TriggerAfterPerfectBattleVictory : BaseTrigger
{
    const int perfectScore = 1500;

    [Authored] BattleData _battle = null!;
    [Authored] BattleSavedDataHolder _savedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;

    protected override void OnStart()
    {
        if (_triggerOnStartIfCompleted && _savedData.GetBestScore(_battle.Key) >= perfectScore) Trigger();
        else _savedData.OnBattleScoreUpdated.Where(x => x.Key == _battle.Key && x.BestScore >= perfectScore).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
