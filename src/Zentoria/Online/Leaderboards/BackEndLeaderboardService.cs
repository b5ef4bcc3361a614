/*
 * Talks to the server about rankings: it sends scores, fetches pages of a ranking, and fetches the
 * rows around the player. Pages go through a cache keyed by ranking, size and start position, and
 * MarkAsDirty lets callers invalidate one ranking or all of them. Failed score updates are also
 * published on a separate stream.
 */
using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;

namespace Zentoria.Online.Leaderboards;

/// <summary>Part of a ranking, best first.</summary>
public sealed class LeaderboardResult
{
    public LeaderboardPlayer?[]? Leaderboard = null;

    /// <summary>
    /// Skips null rows and rows without an id. The result is null only if the answer held no list,
    /// so callers can tell that from an empty ranking.
    /// </summary>
    public IEnumerable<LeaderboardPlayer>? Players => Leaderboard?.OfType<LeaderboardPlayer>().Where(static x => !string.IsNullOrEmpty(x.PlayerId));
}

public sealed class LeaderboardPlayer
{
    public string? PlayerId = null;
    public string? DisplayName = null;
    /// <summary>The score, the higher the better; see <see cref="LeaderboardData.ConvertScore"/>.</summary>
    public int StatValue = 0;
    /// <summary>The place in the ranking, 0 for the first.</summary>
    public int Position = 0;
}

public sealed class BackEndLeaderboardService(BackEndClient client)
{
    const float cacheSeconds = 120;

    readonly LeaderboardResultsCacheHandler cache = new(cacheSeconds);
    readonly Subject<BackEndError> onUpdateError = new();

    public Observable<BackEndError> OnLeaderboardUpdatedError => onUpdateError;

    /// <summary>
    /// Converts the score first: where lower is better, 90 is sent as -90.
    /// </summary>
    public Observable<DoneAnswer> SendLeaderboardScore(LeaderboardData leaderboard, int score) =>
        client.Send<DoneAnswer>("UpdateStatistic", new() { ["Name"] = leaderboard.Key, ["Value"] = leaderboard.ConvertScore(score) }).Do(onCompleted: result =>
        {
            // Only errors reported as BackEndCustomError are published here; the subscriber still
            // receives the failure itself.
            if (result.Exception is BackEndCustomError error) onUpdateError.OnNext(error.BackEndError);
        });

    /// <summary>
    /// The cache is consulted when the method is called, not on subscription. Only answers that
    /// arrive are stored, so a failure is asked for again.
    /// </summary>
    public Observable<LeaderboardResult> GetLeaderboard(string key, int maxResults, int startPosition) =>
        cache.GetCachedResult(key, maxResults, startPosition) is { } known
            ? Observable.Return(known.Result)
            : client.Send<LeaderboardResult>("GetLeaderboard", new() { ["Name"] = key, ["MaxResults"] = maxResults, ["StartPosition"] = startPosition })
                .Do(result => cache.CacheValue(key, maxResults, startPosition, result));

    public Observable<LeaderboardResult> GetLeaderboardAroundPlayer(string key, int maxResults) =>
        client.Send<LeaderboardResult>("GetLeaderboardAroundPlayer", new() { ["Name"] = key, ["MaxResults"] = maxResults });

    public void MarkAsDirty(string key) => cache.SetDirty(key);

    public void MarkAsDirty() => cache.SetDirty();
}
