namespace Zentoria.Online.Leaderboards;

public sealed record LeaderboardCachedResult(double Time, LeaderboardResult Result);

/// <summary>Answers of the server, so that turning pages to and fro asks only once.</summary>
public sealed class LeaderboardResultsCacheHandler(float cacheDurationLimitSec)
{
    readonly Dictionary<(string Key, int Count, int Position), LeaderboardCachedResult> _cache = [];

    static double Now => App.Current.Time.FixedUnscaledTime;

    public LeaderboardCachedResult? GetCachedResult(string key, int resultCount, int startPosition)
    {
        if (!_cache.TryGetValue((key, resultCount, startPosition), out var known)) return null;
        if (Now - known.Time <= cacheDurationLimitSec) return known;
        _cache.Remove((key, resultCount, startPosition));
        return null;
    }

    public void CacheValue(string key, int resultCount, int startPosition, LeaderboardResult result) =>
        _cache[(key, resultCount, startPosition)] = new(Now, result);

    public void SetDirty(string key)
    {
        foreach (var query in _cache.Keys.Where(x => x.Key == key)) _cache.Remove(query);
    }

    public void SetDirty() => _cache.Clear();
}
