using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Battles;

public sealed class BattleStarter : TriggerableAction
{
    [Authored] BattleData _battleData = null!;

    public override void Trigger(SceneObject? source) => BattleManager.Instance?.StartBattle(_battleData);

    public BattleData GetBattleData() => _battleData;
}
