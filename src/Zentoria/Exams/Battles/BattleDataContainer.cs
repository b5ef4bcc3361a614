using Zentoria.Interface.Screens;

namespace Zentoria.Exams.Battles;

/// <summary>The battle of a screen and how far it is. Generator, timer, music and views follow its state.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class BattleDataContainer : Component
{
    readonly ObservableValue<BattleData?> battleDataProp = new();
    readonly ObservableValue<BattleState> battleStateProp = new(BattleState.NotStarted);
    TestDataContainer testDataContainer = null!;
    BattleVictoryData? bestCurrentVictoryData;
    UIScreen? battleScreen;

    public BattleData? BattleData => battleDataProp.Value;
    public ReadOnlyValue<BattleData?> BattleDataProp => battleDataProp;
    public ReadOnlyValue<BattleState> BattleStateProp => battleStateProp;
    public bool IsRunning => battleStateProp.Value != BattleState.NotStarted;
    /// <summary>How the last test ended.</summary>
    public bool HasWon { get; private set; }
    public BattleTest? CurrentTest => testDataContainer.CurrentTest.Value as BattleTest;

    protected override void OnCreated() => testDataContainer = Get<TestDataContainer>()!;

    protected override void OnStart() => testDataContainer.OnTestFinished.Subscribe(OnTestFinished).AddTo(this);

    public void StartBattle(BattleData battleData, UIScreen battleScreen)
    {
        if (IsRunning) return;
        this.battleScreen = battleScreen;
        StartBattle(battleData);
    }

    public void StartBattle(BattleData battleData)
    {
        battleDataProp.SetValue(battleData);
        HasWon = false;
        RefreshBestVictoryDataIfNeeded(hasWon: false);
        SetState(BattleState.Started);
    }

    public void StartIntroduction() => SetState(BattleState.Introduction);

    public void StartTest()
    {
        SetState(BattleState.Test);
        testDataContainer.StartTest();
    }

    public void RetryCurrrentBattle()
    {
        if (BattleData is not { } battle) return;
        StartBattle(battle);
        StartIntroduction();
    }

    public void FleeBattle() => testDataContainer.FinishTest();

    /// <summary>Once for each battle: closing the screen comes back here.</summary>
    public void FinishBattle()
    {
        if (!IsRunning) return;
        var hasWon = bestCurrentVictoryData is { HasWon: true };
        bestCurrentVictoryData = null;
        BattleEvents.Instance.BattleFinished(hasWon, BattleData!);
        SetState(BattleState.NotStarted);
        if (battleScreen is { IsInStack.Value: true }) battleScreen.Close();
    }

    public void SetState(BattleState state) => battleStateProp.SetValue(state);

    void OnTestFinished(LanguageTest test)
    {
        if (!IsRunning) return;
        HasWon = test is BattleTest battle && !battle.IsFailed();
        RefreshBestVictoryDataIfNeeded(HasWon);
        SetState(BattleState.EndDialogue);
    }

    /// <summary>Whoever won may lose the next round for fun.</summary>
    void RefreshBestVictoryDataIfNeeded(bool hasWon)
    {
        if (bestCurrentVictoryData is { HasWon: true } best && ReferenceEquals(best.Battle, BattleData)) return;
        bestCurrentVictoryData = new BattleVictoryData(BattleData!, hasWon);
    }

    public sealed record BattleVictoryData(BattleData Battle, bool HasWon);
}
