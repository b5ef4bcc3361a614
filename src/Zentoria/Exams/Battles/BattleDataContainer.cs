using Zentoria.Interface.Screens;

namespace Zentoria.Exams.Battles;

/// <summary>The battle of a screen and how far it is. Generator, timer, music and views follow its state.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class BattleDataContainer : Component
{
    readonly ObservableValue<BattleData?> _battleDataProp = new();
    readonly ObservableValue<BattleState> _battleStateProp = new(BattleState.NotStarted);
    TestDataContainer _testDataContainer = null!;
    BattleVictoryData? _bestCurrentVictoryData;
    UIScreen? _battleScreen;

    public BattleData? BattleData => _battleDataProp.Value;
    public ReadOnlyValue<BattleData?> BattleDataProp => _battleDataProp;
    public ReadOnlyValue<BattleState> BattleStateProp => _battleStateProp;
    public bool IsRunning => _battleStateProp.Value != BattleState.NotStarted;
    /// <summary>How the last test ended.</summary>
    public bool HasWon { get; private set; }
    public BattleTest? CurrentTest => _testDataContainer.CurrentTest.Value as BattleTest;

    protected override void OnCreated() => _testDataContainer = Get<TestDataContainer>()!;

    protected override void OnStart() => _testDataContainer.OnTestFinished.Subscribe(OnTestFinished).AddTo(this);

    public void StartBattle(BattleData battleData, UIScreen battleScreen)
    {
        if (IsRunning) return;
        _battleScreen = battleScreen;
        StartBattle(battleData);
    }

    public void StartBattle(BattleData battleData)
    {
        _battleDataProp.SetValue(battleData);
        HasWon = false;
        RefreshBestVictoryDataIfNeeded(hasWon: false);
        SetState(BattleState.Started);
    }

    public void StartIntroduction() => SetState(BattleState.Introduction);

    public void StartTest()
    {
        SetState(BattleState.Test);
        _testDataContainer.StartTest();
    }

    public void RetryCurrrentBattle()
    {
        if (BattleData is not { } battle) return;
        StartBattle(battle);
        StartIntroduction();
    }

    public void FleeBattle() => _testDataContainer.FinishTest();

    /// <summary>Once for each battle: closing the screen comes back here.</summary>
    public void FinishBattle()
    {
        if (!IsRunning) return;
        var hasWon = _bestCurrentVictoryData is { HasWon: true };
        _bestCurrentVictoryData = null;
        BattleEvents.Instance.BattleFinished(hasWon, BattleData!);
        SetState(BattleState.NotStarted);
        if (_battleScreen is { IsInStack.Value: true }) _battleScreen.Close();
    }

    public void SetState(BattleState state) => _battleStateProp.SetValue(state);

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
        if (_bestCurrentVictoryData is { HasWon: true } best && ReferenceEquals(best.Battle, BattleData)) return;
        _bestCurrentVictoryData = new BattleVictoryData(BattleData!, hasWon);
    }

    public sealed record BattleVictoryData(BattleData Battle, bool HasWon);
}
