using Zentoria.Interface.Buttons;

namespace Zentoria.Exams.Battles;

public sealed class StartBattleTestButton : BasicButton
{
    BattleDataContainer _data = null!;

    protected override void OnCreated() => _data = GetInParents<BattleDataContainer>()!;

    protected override void ClickAction() => _data.StartTest();
}

public sealed class BattleRetryButton : BasicButton
{
    protected override void ClickAction() => GetInParents<BattleDataContainer>()!.RetryCurrrentBattle();
}

public sealed class FleeBattleButton : BasicButton
{
    BattleDataContainer _testData = null!;

    protected override void OnCreated() => _testData = GetInParents<BattleDataContainer>()!;

    protected override void ClickAction() => _testData.FleeBattle();
}

/// <summary>Leaves the opponent, whatever he said last.</summary>
public sealed class FinishBattleButton : BasicButton
{
    protected override void ClickAction() => GetInParents<BattleDataContainer>()!.FinishBattle();
}
