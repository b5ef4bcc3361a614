namespace Zentoria.Exams.Battles.Saves;

/// <summary>Reads and changes the battles of any slot in its file, for saves of earlier versions. The holder itself does not change.</summary>
public static class BattleSaveExtensions
{
    public static bool IsBattleUnlocked(this BattleSavedDataHolder battleSavedData, string saveDirectory, BattleData battle) =>
        Array.Exists(battleSavedData.ReadBattles(saveDirectory), x => x.K == battle.Key);

    public static void UnlockBattleIfNeeded(this BattleSavedDataHolder battleSavedData, string saveDirectory, BattleData battle)
    {
        var won = battleSavedData.ReadBattles(saveDirectory);
        if (Array.Exists(won, x => x.K == battle.Key)) return;
        battleSavedData.WriteData(saveDirectory,
            new SerializableBattleSavedData { B = [.. won, new SerializableBattleData { K = battle.Key, S = BattleData.DefaultScore }] });
    }
}
