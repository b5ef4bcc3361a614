using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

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
