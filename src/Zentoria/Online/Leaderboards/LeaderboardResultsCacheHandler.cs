namespace Zentoria.Online.Leaderboards;

public sealed record LeaderboardCachedResult(double Time, LeaderboardResult Result);

/// <summary>Answers of the server, so that turning pages to and fro asks only once.</summary>
public sealed class LeaderboardResultsCacheHandler(float cacheDurationLimitSec)
{
    readonly Dictionary<(string Key, int Count, int Position), LeaderboardCachedResult> cache = [];

    static double Now => App.Current.Time.FixedUnscaledTime;

    public LeaderboardCachedResult? GetCachedResult(string key, int resultCount, int startPosition)
    {
        if (!cache.TryGetValue((key, resultCount, startPosition), out var known)) return null;
        if (Now - known.Time <= cacheDurationLimitSec) return known;
        cache.Remove((key, resultCount, startPosition));
        return null;
    }

    public void CacheValue(string key, int resultCount, int startPosition, LeaderboardResult result) =>
        cache[(key, resultCount, startPosition)] = new(Now, result);

    public void SetDirty(string key)
    {
        foreach (var query in cache.Keys.Where(x => x.Key == key)) cache.Remove(query);
    }

    public void SetDirty() => cache.Clear();
}
