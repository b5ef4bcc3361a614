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

/// <summary>A dictionary of texts; a missing key shows itself.</summary>
public class GameTextDictionaryVariable : DictionaryDataVariable
{
    public virtual IGameText? GetText(string? key)
    {
        if (string.IsNullOrEmpty(key)) return null;
        return Dictionary.TryGetValue(key, out var found) ? (IGameText)found : new SimpleText(key);
    }
}
