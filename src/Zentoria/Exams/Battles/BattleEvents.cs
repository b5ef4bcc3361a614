namespace Zentoria.Exams.Battles;

public sealed record BattleFinishedData(BattleData Battle, bool HasWon);

/// <summary>Tells the whole game how battles end.</summary>
public sealed class BattleEvents : AppWide<BattleEvents>
{
    readonly Subject<(BattleData Battle, bool Won)> onBattleFinished = new();
    readonly ObservableValue<BattleFinishedData?> lastBattle = new();

    public Observable<(BattleData Battle, bool Won)> OnBattleFinished => onBattleFinished;

    /// <summary>Says nothing when the same battle ends the same way again.</summary>
    public ReadOnlyValue<BattleFinishedData?> LastBattle => lastBattle;

    public void BattleFinished(bool won, BattleData battle)
    {
        lastBattle.SetValue(new BattleFinishedData(battle, won));
        onBattleFinished.OnNext((battle, won));
    }
}
