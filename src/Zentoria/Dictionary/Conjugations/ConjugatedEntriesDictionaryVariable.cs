using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>Every form of every verb, or of every adjective, by its key.</summary>
public sealed class ConjugatedEntriesDictionaryVariable : DataAsset
{
    [Authored] ConjugableDictionaryVariable _conjugableDictionaryVariable = null!;
    [Authored] JapaneseWordDictionary _japaneseWordDictionary = null!;

    Dictionary<string, ConjugatedEntry>? dictionary;
    bool isDirty;

    public IReadOnlyDictionary<string, ConjugatedEntry> Dictionary
    {
        get
        {
            if (dictionary is null || isDirty) dictionary = GenerateFromSource();
            isDirty = false;
            return dictionary;
        }
    }

    public IEnumerable<ConjugatedEntry> Values => Dictionary.Values;
    public char DictionaryTag => _conjugableDictionaryVariable.DictionaryTag;

    public ConjugatedEntry? Get(string key) => Dictionary.GetValueOrDefault(key);

    public void MarkAsDirty() => isDirty = true;

    Dictionary<string, ConjugatedEntry> GenerateFromSource()
    {
        var forms = new Dictionary<string, ConjugatedEntry>();
        foreach (var word in _japaneseWordDictionary.GetValues())
            if (word is { ConjugableEntry: { } conjugable, IsAlreadyConjugated: false } && conjugable.DictionaryTag == DictionaryTag)
                foreach (var entry in conjugable.ConjugatedFormsDict.Values) forms[entry.Key] = entry;
        return forms;
    }
}
