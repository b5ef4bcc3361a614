using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;

namespace Zentoria.Online.PlayerData;

/// <summary>Texts of a player by key.</summary>
public sealed class PlayerDataResult
{
    public Dictionary<string, string?>? Data = null;
}

/// <summary>Reads what players let others know, and writes what this one does.</summary>
public sealed class BackEndPlayerDataService(BackEndClient client)
{
    /// <summary>The key of the row that is shown while a ranking loads.</summary>
    const string nobody = "-1";

    readonly Dictionary<(string Player, string Key), (string? Value, double Time)> cache = [];

    static double Now => App.Current.Time.Time;

    public Observable<PlayerDataResult> GetPlayerData(string playerId, string key, float refreshSeconds)
    {
        if (playerId == nobody) return Observable.Return(new PlayerDataResult());
        if (cache.TryGetValue((playerId, key), out var known) && !string.IsNullOrEmpty(known.Value)
            && (refreshSeconds < 0 || Now - known.Time < refreshSeconds))
            return Observable.Return(new PlayerDataResult { Data = new() { [key] = known.Value } });
        return client.Send<PlayerDataResult>("GetPlayerData", new() { ["PlayerId"] = playerId, ["Keys"] = new[] { key } })
            .Do(result => AddDataToCache(playerId, key, result.Data?.GetValueOrDefault(key)));
    }

    public Observable<DoneAnswer> UpdatePlayerData(string playerId, string key, string value, bool isPublic)
    {
        AddDataToCache(playerId, key, value);
        return client.Send<DoneAnswer>("UpdatePlayerData", new() { ["Data"] = new Dictionary<string, string> { [key] = value }, ["IsPublic"] = isPublic });
    }

    public void AddDataToCache(string playerId, string key, string? value) => cache[(playerId, key)] = (value, Now);
}
