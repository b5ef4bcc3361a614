using System.Globalization;
using System.Text.Json;
using Zentoria.Save.Format;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Options;

namespace Zentoria.Save.Options;

/// <summary>
/// Small values by key in one global file of the save storage, for builds whose device has no store of its own. What is set
/// while the storage is not ready is written as soon as it is.
/// </summary>
public sealed class LocalPrefsStorageService : IDisposable
{
    const string fileName = "localprefs.data";

    readonly Dictionary<string, TypedDataSerializable> data = [];
    readonly Dictionary<string, TypedDataSerializable> pendingData = [];
    readonly IDisposable storageChanges;

    public LocalPrefsStorageService()
    {
        storageChanges = SaveStorage.OnChanged.Subscribe(_ => Init());
        Init();
    }

    public static bool IsStorageReady => SaveStorage.IsReady;

    public void Dispose() => storageChanges.Dispose();

    public void SetInt(string key, int value) => SetValue(key, value.ToString(CultureInfo.InvariantCulture), DataType.Int);

    public void SetString(string key, string value) => SetValue(key, value, DataType.String);

    public void SetFloat(string key, float value) => SetValue(key, value.ToString(CultureInfo.InvariantCulture), DataType.Float);

    public int GetInt(string key) => int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public string? GetString(string key) => data.GetValueOrDefault(key)?.V;

    public float GetFloat(string key) => float.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public bool HasKey(string key) => data.ContainsKey(key);

    void Init()
    {
        data.Clear();
        if (IsStorageReady) ReadFile();
        foreach (var (key, value) in pendingData) data[key] = value;
        if (!IsStorageReady || pendingData.Count == 0) return;
        WriteFile();
        pendingData.Clear();
    }

    void SetValue(string key, string text, DataType type)
    {
        data[key] = new TypedDataSerializable { V = text, T = type };
        if (IsStorageReady) WriteFile();
        else pendingData[key] = data[key];
    }

    void ReadFile()
    {
        if (SaveStorage.Current.ReadGlobalFile(fileName) is not { } bytes) return;
        foreach (var (key, value) in Decode(bytes)?.D ?? []) data[key] = value;
    }

    static DictionarySerializableData? Decode(byte[] bytes)
    {
        var reason = "it is no Base64";
        try
        {
            if (JsonFileHelper.Load<DictionarySerializableData>(bytes, isBase64: true) is { } record) return record;
        }
        catch (JsonException error)
        {
            reason = error.Message;
        }
        var copy = fileName + ".broken";
        Log.Warning($"{fileName} could not be read ({reason}) and starts anew; the old file is kept as {copy}.");
        SaveStorage.Current.WriteGlobalFile(copy, bytes);
        return null;
    }

    void WriteFile() =>
        SaveStorage.Current.WriteGlobalFile(fileName, JsonFileHelper.ToJsonFileBytes(new DictionarySerializableData { D = data }, isBase64: true));
}
