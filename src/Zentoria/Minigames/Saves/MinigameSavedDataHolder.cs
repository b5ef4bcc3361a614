using Zentoria.Interface.Badges;
using Zentoria.Save.Holders;

namespace Zentoria.Minigames.Saves;

public sealed class SerializableMinigameSavedData
{
    public SerializableMinigameData[]? M;
}

public sealed class SerializableMinigameData
{
    public string? Key;
    public int Score;
}

/// <summary>The best score of every minigame the player knows: -1 before the first game, 0 before the first point.</summary>
public sealed class MinigameSavedDataHolder : JsonBasedSaveData<SerializableMinigameSavedData>
{
    const int notPlayed = -1;

    readonly Dictionary<string, int> scores = [];
    readonly Subject<MinigameData> onMinigameDiscovered = new();
    readonly Subject<Unit> changed = new();

    /// <summary>The best scores by minigame, in the order in which they were discovered.</summary>
    public IReadOnlyDictionary<string, int> Scores => scores;
    public Observable<MinigameData> OnMinigameDiscovered => onMinigameDiscovered;

    /// <summary>Tells that a minigame was discovered, played or played better.</summary>
    public Observable<Unit> Changed => changed;

    public ReadOnlyValue<bool> IsThereAnyNotPlayedGameProperty => new ComputedValue<bool>(IsThereAnyNotPlayedGame, changed.Prepend(Unit.Default));

    public int GetBestScore(string key) => scores.GetValueOrDefault(key, notPlayed);

    public bool IsGameUnlocked(string key) => scores.ContainsKey(key);

    public bool HasPlayedGame(string key) => GetBestScore(key) >= 0;

    public bool IsThereAnyNotPlayedGame() => scores.ContainsValue(notPlayed);

    public void UnlockGame(MinigameData minigame, bool save)
    {
        if (IsGameUnlocked(minigame.Key)) return;
        Set(minigame.Key, notPlayed);
        onMinigameDiscovered.OnNext(minigame);
        if (save) Save();
    }

    /// <summary>Notes that a minigame was played. Whoever plays it without score never has another save that would write so.</summary>
    public void MarkGameAsPlayed(string key)
    {
        if (HasPlayedGame(key)) return;
        Set(key, 0);
        Save();
    }

    public void SaveScoreIfBest(string key, int score, bool isHigherScoreBest)
    {
        var best = GetBestScore(key);
        if (score < 0 || !(isHigherScoreBest ? score > best : score > 0 && (best <= 0 || score < best))) return;
        Set(key, score);
        Save();
    }

    /// <summary>Whether a score is the best so far. The same again counts.</summary>
    public bool IsBestScore(string key, int score, bool isHigherScoreBest)
    {
        var best = GetBestScore(key);
        return best < 0 || (isHigherScoreBest ? score >= best : best == 0 || score <= best);
    }

    protected override void ClearContent() => scores.Clear();

    protected override void Load(SerializableMinigameSavedData record)
    {
        foreach (var game in record.M ?? [])
            if (game.Key is { } key) scores[key] = game.Score;
        changed.OnNext(Unit.Default);
    }

    protected override SerializableMinigameSavedData ToSerializableData() =>
        new() { M = [.. scores.Select(static x => new SerializableMinigameData { Key = x.Key, Score = x.Value })] };

    void Set(string key, int score)
    {
        scores[key] = score;
        changed.OnNext(Unit.Default);
    }
}

public static class MinigameSavedDataExtensions
{
    /// <summary>Opens a minigame in the file of any slot. The live state does not change.</summary>
    public static void UnlockMinigamIfNeeded(this MinigameSavedDataHolder holder, string saveDirectory, MinigameData minigame)
    {
        var games = holder.ReadData(saveDirectory)?.M ?? [];
        if (!games.Any(x => x.Key == minigame.Key)) holder.WriteData(saveDirectory, new() { M = [.. games, new() { Key = minigame.Key, Score = -1 }] });
    }
}
