using Zentoria.Interface.Buttons;

namespace Zentoria.Exams.Battles;

public sealed class StartBattleTestButton : BasicButton
{
    BattleDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<BattleDataContainer>()!;

    protected override void ClickAction() => data.StartTest();
}

public sealed class BattleRetryButton : BasicButton
{
    protected override void ClickAction() => GetInParents<BattleDataContainer>()!.RetryCurrrentBattle();
}

/// <summary>Near the answers a press on it may be a slip, so it asks as Back does. Who bows before the first question has lost nothing.</summary>
public sealed class FleeBattleButton : BasicButton
{
    BattleDataContainer testData = null!;

    protected override void OnCreated() => testData = GetInParents<BattleDataContainer>()!;

    protected override void ClickAction()
    {
        if (testData.BattleStateProp.Value == BattleState.Test) GetInParents<BattleExitWithBackHandler>()!.AskToLoseBattle();
        else testData.FinishBattle();
    }
}

/// <summary>Leaves the opponent, whatever was said last.</summary>
public sealed class FinishBattleButton : BasicButton
{
    protected override void ClickAction() => GetInParents<BattleDataContainer>()!.FinishBattle();
}
