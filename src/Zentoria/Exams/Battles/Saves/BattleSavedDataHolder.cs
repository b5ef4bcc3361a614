using System.Text.Json;
using Zentoria.Save.Holders;

namespace Zentoria.Exams.Battles.Saves;

/// <summary>The battles that the player has won, the first one first.</summary>
public sealed class BattleSavedDataHolder : JsonBasedSaveData<SerializableBattleSavedData>
{
    public const int MostStars = 3;

    /// <summary>Beyond every score that can be won, so that all of them can be added up.</summary>
    const int highestScore = 1_000_000;

    [Authored] BattleDataList _gameBattles = null!;

    readonly OrderedDictionary<string, BattleSavedData> battleDataDict = [];
    readonly Subject<BattleSavedData> onBattleScoreUpdated = new();

    public BattleDataList GameBattles => _gameBattles;

    public Observable<BattleSavedData> OnBattleScoreUpdated => onBattleScoreUpdated;

    /// <summary>Only a better score counts.</summary>
    public void SaveBattleScore(string key, int score, bool save)
    {
        if (GetBattleData(key) is { } known && known.BestScore >= score) return;
        var record = battleDataDict[key] = new BattleSavedData(key, score);
        onBattleScoreUpdated.OnNext(record);
        if (save) Save();
    }

    public void UnlockBattleWithDefaultScore(BattleData battle, bool save)
    {
        SaveBattleScore(battle.Key, BattleData.DefaultScore, save);
        BattleEvents.Instance.BattleFinished(won: true, battle);
    }

    public bool HasWonBattle(BattleData battleData) => HasWonBattle(battleData.Key);

    public bool HasWonBattle(string battleKey) => battleDataDict.ContainsKey(battleKey);

    public BattleSavedData? GetBattleData(string key) => battleDataDict.GetValueOrDefault(key);

    public int GetBestScore(string key) => GetBattleData(key)?.BestScore ?? 0;

    public int GetStars(string key) => GetBattleData(key)?.Stars ?? 0;

    public BattleStarsRecap GetBattleStarsRecap() => new(battleDataDict.Values.Sum(static x => x.Stars), MostStars * battleDataDict.Count);

    public int GetTotalScore() => battleDataDict.Values.Sum(static x => x.BestScore);

    /// <summary>The stars of any slot.</summary>
    public int ReadTotalScore(string saveDirectory) => ReadBattles(saveDirectory).Sum(static x => BattleScoreUtils.GetStarsNumberFromScore(x.S));

    /// <summary>None for a file that cannot be read; it is kept before anything replaces it.</summary>
    internal SerializableBattleData[] ReadBattles(string saveDirectory)
    {
        try
        {
            return Possible(ReadData(saveDirectory)?.B);
        }
        catch (JsonException error)
        {
            Log.Warning(error.Message);
            return [];
        }
    }

    protected override void ClearContent() => battleDataDict.Clear();

    protected override void Load(SerializableBattleSavedData record)
    {
        foreach (var battle in Possible(record.B)) battleDataDict[battle.K ?? ""] = BattleSavedData.FromSerializedData(battle);
    }

    protected override SerializableBattleSavedData ToSerializableData() => new() { B = [.. battleDataDict.Values.Select(static x => x.ToSerializable())] };

    static SerializableBattleData[] Possible(SerializableBattleData[]? battles) =>
        [.. (battles ?? []).Select(static x => new SerializableBattleData { K = x.K, S = Math.Clamp(x.S, 0, highestScore) })];

    public sealed record BattleStarsRecap(int Stars, int TotalGoldStars);
}
