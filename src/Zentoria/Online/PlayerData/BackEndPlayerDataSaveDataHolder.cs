using Zentoria.Save.Holders;

namespace Zentoria.Online.PlayerData;

public sealed class SerializablePlayerData
{
    public SerializablePlayerDataElement[]? Data;
}

public sealed class SerializablePlayerDataElement
{
    /// <summary>Whether the value still has to be sent.</summary>
    public bool D;
    /// <summary>Whole seconds since the year 1.</summary>
    public long S;
    public string? K;
    public string? V;
}

/// <param name="LastSentDate">When it was stored.</param>
public sealed record PlayerDataElement(bool IsDirty, string Value, DateTime LastSentDate);

/// <summary>What the server should know of the player, until it does.</summary>
public sealed class BackEndPlayerDataSaveDataHolder : JsonBasedSaveData<SerializablePlayerData>
{
    readonly Dictionary<string, PlayerDataElement> dict = [];

    public bool HasDataToSend(string key) => dict.GetValueOrDefault(key) is { IsDirty: true };

    public string? GetDataToSend(string key) => HasDataToSend(key) ? dict[key].Value : null;

    public void StoreDataToSend(string key, string value)
    {
        if (dict.GetValueOrDefault(key)?.Value == value) return;
        dict[key] = new(IsDirty: true, value, App.Current.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime);
        Save();
    }

    public void MarkNotDirty(string key)
    {
        if (!dict.TryGetValue(key, out var element)) return;
        dict[key] = element with { IsDirty = false };
        Save();
    }

    protected override void ClearContent() => dict.Clear();

    protected override void Load(SerializablePlayerData record)
    {
        foreach (var saved in record.Data ?? []) dict[saved.K ?? ""] = new(saved.D, saved.V ?? "", DateTime.MinValue.AddSeconds(saved.S));
    }

    protected override SerializablePlayerData ToSerializableData() => new()
    {
        Data = [.. dict.Select(
            static x => new SerializablePlayerDataElement { D = x.Value.IsDirty, S = x.Value.LastSentDate.Ticks / TimeSpan.TicksPerSecond, K = x.Key,
                V = x.Value.Value })]
    };
}
