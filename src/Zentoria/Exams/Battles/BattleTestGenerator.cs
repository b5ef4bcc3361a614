using Zentoria.Exams.Generation;

namespace Zentoria.Exams.Battles;

/// <summary>Prepares a new test whenever a battle starts, also for another try.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class BattleTestGenerator : Component
{
    [Authored] ExamMaterial _material = null!;

    TestDataContainer testData = null!;

    protected override void OnCreated() => testData = Get<TestDataContainer>()!;

    protected override void OnStart()
    {
        var battle = GetInParents<BattleDataContainer>()!;
        battle.BattleStateProp.Where(static x => x == BattleState.Started).Subscribe(_ => PrepareAndSetWordsForBattle(battle.BattleData!)).AddTo(this);
    }

    public void PrepareAndSetWordsForBattle(BattleData battleData)
    {
        var words = BattleTestGenerationUtils.GetWordsForBattle(battleData, _material.Words, _material.Forms.GetUnlockedFormsForTest(), _material.Reviews);
        testData.SetTest(new BattleTest(words, battleData.TestConfig, _material.GetUpTo(battleData.Prefecture, battleData.GroupMax)));
    }
}
