using Zentoria.Toolkit.Texts;

namespace Zentoria.Toolkit.Tables;

/// <summary>The entries of a table, built on first use and again after the dictionary was marked dirty.</summary>
public class DictionaryDataVariable : DataAsset
{
    [Authored] CSVDictionaryData? _source = null;

    readonly ObservableValue<bool> isDirty = new();
    Dictionary<string, object>? dictionary;

    public IReadOnlyDictionary<string, object> Dictionary
    {
        get
        {
            if (dictionary is null || isDirty.Value)
            {
                Refresh();
                isDirty.SetValue(false);
            }
            return dictionary!;
        }
    }

    public bool IsDirty => isDirty.Value;
    public ReadOnlyValue<bool> IsDirtyProperty => isDirty;
    public IEnumerable<string> Keys => Dictionary.Keys;
    public IEnumerable<object> Values => Dictionary.Values;

    public CSVDictionaryData? GetSource() => _source;

    public bool Contains(string key) => Dictionary.ContainsKey(key);

    public T? Get<T>(string key) => Dictionary.TryGetValue(key, out var found) ? (T)found : default;

    public IEnumerable<T> GetValues<T>() => Values.Cast<T>();

    public void MarkAsDirty()
    {
        isDirty.SetValue(true);
        OnMarkedAsDirty();
    }

    public void Refresh() => dictionary = _source == null ? [] : _source.GenerateDictionary();

    protected virtual void OnMarkedAsDirty() { }
}

/// <summary>A dictionary of texts; a missing key shows itself, and is logged once.</summary>
public class GameTextDictionaryVariable : DictionaryDataVariable
{
    readonly HashSet<string> missing = [];

    public virtual IGameText? GetText(string? key)
    {
        if (string.IsNullOrEmpty(key)) return null;
        if (Dictionary.TryGetValue(key, out var found)) return (IGameText)found;
        if (GetSource() is { } source && IsKey(key) && missing.Add(key))
            Log.Error($"There is no text '{key}' in {source.File}.{ContentException.Suggest(key, Keys)}");
        return new SimpleText(key);
    }

    /// <summary>Some choices, such as 16:9, are the same in all languages and stand for themselves.</summary>
    static bool IsKey(string text) => text.Contains('/') && text.AsSpan().IndexOfAny(' ', '<') < 0;
}
