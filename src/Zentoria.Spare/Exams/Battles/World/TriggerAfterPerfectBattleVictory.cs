using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

/// <summary>Fires once a battle is won with three stars.</summary>
public sealed class TriggerAfterPerfectBattleVictory : BaseTrigger
{
    [Authored] BattleData _battle = null!;
    [Authored] BattleSavedDataHolder _savedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;

    protected override void OnStart()
    {
        if (_triggerOnStartIfCompleted && _savedData.GetBestScore(_battle.Key) >= BattleScoreUtils.FullScore) Trigger();
        else
            _savedData.OnBattleScoreUpdated.Where(x => x.Key == _battle.Key && x.BestScore >= BattleScoreUtils.FullScore).Take(1)
                .Subscribe(_ => Trigger()).AddTo(this);
    }
}
