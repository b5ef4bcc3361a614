using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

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
        _battle.FirstVictory().DelayFrame(TriggerAfterBattleFailed.framesBeforeTrigger).DelayInSec(_delaySec).Subscribe(_ => Trigger()).AddTo(this);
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
