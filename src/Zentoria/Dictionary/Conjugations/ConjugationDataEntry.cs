using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>A row of a table of forms, with the forms that the word has.</summary>
public sealed record ConjugationDataEntry(
    string Key, ConjugableEntryType Type, IReadOnlyDictionary<ConjugationFormData, JapaneseWord> ConjugatedFormsDict, ConjugableEntryCategory? Category);

/// <summary>The forms of all verbs, or of all adjectives.</summary>
public sealed class ConjugableDictionaryVariable : DictionaryDataVariable
{
    [Authored] char _dictionaryTag = default;
    [Authored] string _audioResourcesFolder = "";

    /// <summary>Begins the links to these forms.</summary>
    public char DictionaryTag => _dictionaryTag;
    public string AudioFolder => _audioResourcesFolder;

    public ConjugationDataEntry? Get(string key) => Get<ConjugationDataEntry>(key);
}
