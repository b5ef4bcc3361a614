using Zentoria.Exams.Battles.Saves;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.World;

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
