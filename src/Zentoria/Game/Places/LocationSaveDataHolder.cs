using Zentoria.Save.Holders;

namespace Zentoria.Game.Places;

public sealed class SerializableLocationsSavedData
{
    /// <summary>Keys of the discovered places.</summary>
    public string[]? L;
}

/// <summary>The places where the player has been.</summary>
public sealed class LocationSaveDataHolder : JsonBasedSaveData<SerializableLocationsSavedData>
{
    readonly HashSet<string> locations = [];
    readonly Subject<string> onLocationDiscovered = new();

    public Observable<string> OnLocationDiscovered => onLocationDiscovered;
    public int Count => locations.Count;

    public void Unlock(LocationData location, bool save) => Unlock(location.Key, save);

    public void Unlock(string key, bool save)
    {
        if (!locations.Add(key)) return;
        onLocationDiscovered.OnNext(key);
        if (save) Save();
    }

    public bool IsLocationFound(LocationData location) => IsLocationFound(location.Key);

    public bool IsLocationFound(string locationKey) => locations.Contains(locationKey);

    public bool IsPrefectureFound(PrefectureData prefecture) => prefecture.Locations?.Any(IsLocationFound) ?? false;

    protected override void ClearContent() => locations.Clear();

    protected override void Load(SerializableLocationsSavedData record) => locations.UnionWith(record.L ?? []);

    protected override SerializableLocationsSavedData ToSerializableData() => new() { L = [.. locations] };
}

/// <summary>The discovered places in the file of any slot. The live state does not change.</summary>
public static class LocationSaveExtensions
{
    public static void UnlockLocationIfNeeded(this LocationSaveDataHolder saveData, LocationData location, string saveDirectory)
    {
        var found = saveData.ReadData(saveDirectory)?.L ?? [];
        if (!found.Contains(location.Key)) saveData.WriteData(saveDirectory, new() { L = [.. found, location.Key] });
    }

    public static void RemoveSavedLocationIfNeeded(this LocationSaveDataHolder saveData, LocationData location, string saveDirectory)
    {
        var found = saveData.ReadData(saveDirectory)?.L ?? [];
        if (found.Contains(location.Key)) saveData.WriteData(saveDirectory, new() { L = [.. found.Where(x => x != location.Key)] });
    }
}
