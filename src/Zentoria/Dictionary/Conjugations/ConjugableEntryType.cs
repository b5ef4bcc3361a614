using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>A kind of words that have forms: verbs, です, い-adjectives or な-adjectives.</summary>
public sealed class ConjugableEntryType : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _name = new();
    [Authored] WordTagData[] _relatedTags = [];
    [Authored] ConjugableDictionaryVariable _conjugatedDictionary = null!;

    public string Key => _key;
    public new string Name => _name;
    public WordTagData[] WordTags => _relatedTags;
    public char DictionaryTag => _conjugatedDictionary.DictionaryTag;
    public string AudioFolder => _conjugatedDictionary.AudioFolder;
}

/// <summary>How a verb makes its forms.</summary>
public sealed class ConjugableEntryCategory : DataAsset
{
    [Authored] GameText _name = new();
    [Authored] WordTagData[] _relatedTags = [];

    public new string Name => _name;
    public WordTagData[] WordTags => _relatedTags;
}
