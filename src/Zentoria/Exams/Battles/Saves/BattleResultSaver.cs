namespace Zentoria.Exams.Battles.Saves;

/// <summary>Keeps the score of a won battle. Its words count as reviewed either way.</summary>
[Requires(typeof(BattleDataContainer))]
public sealed class BattleResultSaver : TestResultSaver
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    BattleDataContainer battleData = null!;

    protected override void OnCreated()
    {
        battleData = Get<BattleDataContainer>()!;
        base.OnCreated();
    }

    protected override void OnTestFinished(LanguageTest test)
    {
        if (test is BattleTest battle && battle.GetScore() is > 0 and var score)
            _battleSavedData.SaveBattleScore(battleData.BattleData!.Key, score, save: true);
        base.OnTestFinished(test);
    }
}
