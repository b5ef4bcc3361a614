/*
 * Keeps string pairs in memory and saves them as one JSON object. Set reaches the disk only
 * through Save, so a caller may pass save false for several keys and true for the last.
 */
using Zentoria.Save.Holders;

namespace Zentoria.Save.Player;

public sealed class JsonStringDictionarySerializableData
{
    public Dictionary<string, string>? D;
}

/// <summary>Texts by key, for what needs no holder of its own.</summary>
public sealed class JsonStringDictionarySavedData : JsonBasedSaveData<JsonStringDictionarySerializableData>
{
    readonly Dictionary<string, string> keyValues = [];

    public bool Contains(string key) => keyValues.ContainsKey(key);

    public string? Get(string key) => keyValues.GetValueOrDefault(key);

    public void Set(string key, string value, bool save)
    {
        keyValues[key] = value;
        if (save) Save();
    }

    protected override void ClearContent() => keyValues.Clear();

    protected override void Load(JsonStringDictionarySerializableData record)
    {
        foreach (var (key, value) in record.D ?? []) keyValues[key] = value;
    }

    /// <summary>
    /// The record shares the live dictionary, so a later Set changes it too.
    /// </summary>
    protected override JsonStringDictionarySerializableData ToSerializableData() => new() { D = keyValues };
}
