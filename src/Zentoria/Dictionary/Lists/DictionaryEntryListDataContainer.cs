using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Lists;

/// <summary>Words the player picks one by one.</summary>
public sealed class DictionaryEntryListDataContainer : Component
{
    readonly ObservableList<DictionaryEntry> list = new();

    public ObservableList<DictionaryEntry> List => list;

    public void Add(DictionaryEntry entry)
    {
        if (!Contains(entry)) list.Add(entry);
    }

    public void Remove(DictionaryEntry entry) => list.Remove(entry);

    public bool Contains(DictionaryEntry entry) => list.Contains(entry);

    public void Clear() => list.Clear();
}
