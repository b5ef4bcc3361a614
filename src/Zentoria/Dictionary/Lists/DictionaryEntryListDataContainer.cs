using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Lists;

/// <summary>Words the player picks one by one. They stay picked when the language changes, which makes their entries anew.</summary>
public sealed class DictionaryEntryListDataContainer : Component
{
    readonly ObservableList<DictionaryEntry> list = new();

    public ObservableList<DictionaryEntry> List => list;

    public void Add(DictionaryEntry entry)
    {
        if (!Contains(entry)) list.Add(entry);
    }

    public void Remove(DictionaryEntry entry)
    {
        if (Find(entry) is { } same) list.Remove(same);
    }

    public bool Contains(DictionaryEntry entry) => Find(entry) is not null;

    public void Clear() => list.Clear();

    DictionaryEntry? Find(DictionaryEntry entry) => list.FirstOrDefault(x => x.Key == entry.Key);
}
