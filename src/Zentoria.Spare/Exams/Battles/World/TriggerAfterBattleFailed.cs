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
        _battle.FirstEnding(won: false).DelayFrame(framesBeforeTrigger).DelayInSec(_delaySec).Subscribe(_ => Trigger()).AddTo(this);
    }
}
