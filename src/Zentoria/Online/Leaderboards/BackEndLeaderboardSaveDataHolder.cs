/*
 * Keeps the best score per ranking key in memory and writes it to the save as JSON, together with
 * a mark for scores not yet sent. UpdateScore stores an improvement, marks it dirty, saves, and
 * then tells its listeners. Whoever sends the score clears the mark through
 * MarkLeaderboardScoreAsDirty, which saves again.
 */
using Zentoria.Save.Format;
using Zentoria.Save.Holders;

namespace Zentoria.Online.Leaderboards;

/// <summary>The player's best score of each ranking, and whether the ranking knows of it yet.</summary>
public sealed class BackEndLeaderboardSaveDataHolder : JsonBasedSaveData<SerializableBackEndLeaderboardSavedData>
{
    readonly Dictionary<string, int> scores = [];
    readonly HashSet<string> dirtyLeaderboards = [];
    readonly Subject<(int Score, LeaderboardData Leaderboard)> onScoreUpdated = new();

    public bool HasScores => scores.Count > 0;

    /// <summary>Tells of each better score, once it is written.</summary>
    public Observable<(int Score, LeaderboardData Leaderboard)> OnScoreUpdated => onScoreUpdated;

    public bool HasScore(LeaderboardData leaderboard) => scores.ContainsKey(leaderboard.Key);

    /// <summary>
    /// Gives 0 for an unknown ranking, which LeaderboardData treats as no score.
    /// </summary>
    public int GetScore(LeaderboardData leaderboard) => scores.GetValueOrDefault(leaderboard.Key);

    public bool IsScoreDirty(LeaderboardData leaderboard) => dirtyLeaderboards.Contains(leaderboard.Key);

    public void UpdateScore(LeaderboardData leaderboard, int score)
    {
        // A first score is taken without comparison, later ones only if strictly better. Where
        // lower is better, 80 replaces 90, but a second 90 is dropped.
        if (scores.TryGetValue(leaderboard.Key, out var best) && !leaderboard.IsScoreBetter(best, score, inclusive: false)) return;
        scores[leaderboard.Key] = score;
        MarkLeaderboardScoreAsDirty(leaderboard, dirty: true);
        // Comes last, so a listener that clears the mark at once is not overruled by the lines
        // above.
        onScoreUpdated.OnNext((score, leaderboard));
    }

    public void MarkLeaderboardScoreAsDirty(LeaderboardData leaderboard, bool dirty)
    {
        if (dirty) dirtyLeaderboards.Add(leaderboard.Key);
        else dirtyLeaderboards.Remove(leaderboard.Key);
        Save();
    }

    protected override void ClearContent()
    {
        scores.Clear();
        dirtyLeaderboards.Clear();
    }

    protected override void Load(SerializableBackEndLeaderboardSavedData record)
    {
        // Adds to what is there; emptying is left to ClearContent. If a key occurs twice, the
        // later score stays.
        foreach (var saved in record.E ?? [])
        {
            scores[saved.K ?? ""] = saved.S;
            if (saved.D) dirtyLeaderboards.Add(saved.K ?? "");
        }
    }

    protected override SerializableBackEndLeaderboardSavedData ToSerializableData() =>
        new() { E = [.. scores.Select(x => new SerializableBackEndLeaderboardData { K = x.Key, S = x.Value, D = dirtyLeaderboards.Contains(x.Key) })] };
}

public sealed class SerializableBackEndLeaderboardSavedData
{
    [Authored] public SerializableBackEndLeaderboardData[]? E = null;
}

/// <summary>
/// K is the ranking's key, S the score before ConvertScore, D whether it still has to be sent.
/// </summary>
public sealed class SerializableBackEndLeaderboardData
{
    [Authored] public string? K = null;
    [Authored] public int S = 0;
    [Authored] public bool D = false;

    public override string ToString() => JsonFileHelper.Serialize(this);
}
