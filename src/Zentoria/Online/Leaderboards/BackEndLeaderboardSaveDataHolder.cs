using Zentoria.Save.Format;
using Zentoria.Save.Holders;

namespace Zentoria.Online.Leaderboards;

/// <summary>The player's best score of each ranking, and whether the ranking knows of it yet.</summary>
public sealed class BackEndLeaderboardSaveDataHolder : JsonBasedSaveData<SerializableBackEndLeaderboardSavedData>
{
    readonly Dictionary<string, int> _scores = [];
    readonly HashSet<string> _dirtyLeaderboards = [];
    readonly Subject<(int Score, LeaderboardData Leaderboard)> _onScoreUpdated = new();

    public bool HasScores => _scores.Count > 0;

    /// <summary>Told once a better score is written.</summary>
    public Observable<(int Score, LeaderboardData Leaderboard)> OnScoreUpdated => _onScoreUpdated;

    public bool HasScore(LeaderboardData leaderboard) => _scores.ContainsKey(leaderboard.Key);

    public int GetScore(LeaderboardData leaderboard) => _scores.GetValueOrDefault(leaderboard.Key);

    public bool IsScoreDirty(LeaderboardData leaderboard) => _dirtyLeaderboards.Contains(leaderboard.Key);

    public void UpdateScore(LeaderboardData leaderboard, int score)
    {
        if (_scores.TryGetValue(leaderboard.Key, out var best) && !leaderboard.IsScoreBetter(best, score, inclusive: false)) return;
        _scores[leaderboard.Key] = score;
        MarkLeaderboardScoreAsDirty(leaderboard, dirty: true);
        _onScoreUpdated.OnNext((score, leaderboard));
    }

    public void MarkLeaderboardScoreAsDirty(LeaderboardData leaderboard, bool dirty)
    {
        if (dirty) _dirtyLeaderboards.Add(leaderboard.Key);
        else _dirtyLeaderboards.Remove(leaderboard.Key);
        Save();
    }

    protected override void ClearContent()
    {
        _scores.Clear();
        _dirtyLeaderboards.Clear();
    }

    protected override void Load(SerializableBackEndLeaderboardSavedData record)
    {
        foreach (var saved in record.E ?? [])
        {
            _scores[saved.K ?? ""] = saved.S;
            if (saved.D) _dirtyLeaderboards.Add(saved.K ?? "");
        }
    }

    protected override SerializableBackEndLeaderboardSavedData ToSerializableData() =>
        new() { E = [.. _scores.Select(x => new SerializableBackEndLeaderboardData { K = x.Key, S = x.Value, D = _dirtyLeaderboards.Contains(x.Key) })] };
}

public sealed class SerializableBackEndLeaderboardSavedData
{
    [Authored] public SerializableBackEndLeaderboardData[]? E = null;
}

public sealed class SerializableBackEndLeaderboardData
{
    [Authored] public string? K = null;
    [Authored] public int S = 0;
    [Authored] public bool D = false;

    public override string ToString() => JsonFileHelper.Serialize(this);
}
