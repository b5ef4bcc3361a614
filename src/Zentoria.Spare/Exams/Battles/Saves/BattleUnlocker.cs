using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles.Saves;

/// <summary>Counts a battle as won that the player did not have to fight.</summary>
public sealed class BattleUnlocker : TriggerableAction
{
    [Authored] BattleData _battle = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    public override void Trigger(SceneObject? source) => _battleSavedData.UnlockBattleWithDefaultScore(_battle, save: true);

    public override bool HasNoEffect() => _battleSavedData.HasWonBattle(_battle);
}
