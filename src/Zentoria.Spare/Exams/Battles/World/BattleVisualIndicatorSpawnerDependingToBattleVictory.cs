using Zentoria.Exams.Battles.Saves;

namespace Zentoria.Exams.Battles.World;

/// <summary>Not on later visits either, once the battle is won.</summary>
public sealed class BattleVisualIndicatorSpawnerDependingToBattleVictory : BattleVisualIndicatorSpawner
{
    [Authored] BattleData _battleData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        BattleEvents.Instance.OnBattleFinished.Where(x => x.Won && x.Battle == _battleData).Subscribe(_ => OnBattleCompleted()).AddTo(this);
        TryToShowIndicator();
    }

    public override bool CanDisplayIndicator() => !_battleSavedData.HasWonBattle(_battleData);

    public void OnBattleCompleted() => TryToShowIndicator();
}
