using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Storage;

/// <summary>
/// Small values of this device by key, kept in one readable file that is written at each change. An absent value reads as 0 or
/// "". A file that is no valid JSON counts as missing; a copy of it is kept. A disk that refuses to write is logged, and the
/// values last as long as the game runs.
/// </summary>
public sealed class Preferences
{
    const string fileName = "preferences.json";

    readonly IFiles files;
    readonly OrderedDictionary<string, object> values = [];
    readonly ArrayBufferWriter<byte> buffer = new();

    public Preferences(IFiles files)
    {
        this.files = files;
        FilePath = Path.Combine(files.DataFolder, fileName);
        Load();
    }

    public string FilePath { get; }

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key) => values.GetValueOrDefault(key) switch
    {
        int number => number,
        float number => (int)number,
        string text when int.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
        _ => 0
    };

    public float GetFloat(string key) => values.GetValueOrDefault(key) switch
    {
        int number => number,
        float number => number,
        string text when float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => number,
        _ => 0
    };

    public string GetString(string key) => Convert.ToString(values.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    public void Set(string key, int value) => Store(key, value);
    public void Set(string key, float value) => Store(key, value);
    public void Set(string key, string value) => Store(key, value);

    public void Remove(string key)
    {
        if (values.Remove(key)) Save();
    }

    void Store(string key, object value)
    {
        if (values.TryGetValue(key, out var known) && known.Equals(value)) return;
        values[key] = value;
        Save();
    }

    void Load()
    {
        if (files.Read(FilePath) is not { } content) return;
        try
        {
            using var document = JsonDocument.Parse(content);
            foreach (var member in document.RootElement.EnumerateObject()) values[member.Name] = ValueOf(member.Value);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            values.Clear();
            var copy = FilePath + ".broken";
            Log.Warning($"{FilePath} is no valid JSON ({error.Message}). The preferences start anew; the old file is kept as {copy}.");
            WriteOrLog(copy, content);
        }
    }

    static object ValueOf(JsonElement element)
    {
        if (element.ValueKind != JsonValueKind.Number) return element.ToString();
        return element.TryGetInt32(out var whole) ? whole : element.GetSingle();
    }

    // Setting a slider writes in every frame, so this does not wait for the disk: a crash of the game loses nothing all the same.
    void Save()
    {
        buffer.ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in values) Write(writer, key, value);
            writer.WriteEndObject();
        }
        WriteOrLog(FilePath, buffer.WrittenSpan);
    }

    void WriteOrLog(string path, ReadOnlySpan<byte> content)
    {
        try
        {
            files.Write(path, content, toDisk: false);
        }
        catch (IOException error)
        {
            Log.Error(error.Message);
        }
    }

    static void Write(Utf8JsonWriter writer, string key, object value)
    {
        if (value is int whole) writer.WriteNumber(key, whole);
        else if (value is float number && float.IsFinite(number)) writer.WriteNumber(key, number);
        else writer.WriteString(key, Convert.ToString(value, CultureInfo.InvariantCulture));
    }
}
