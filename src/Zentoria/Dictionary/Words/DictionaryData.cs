using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Words;

/// <summary>The table of all words.</summary>
public sealed class DictionaryData : CSVLocalizedDictionaryData
{
    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new DictionaryEntry(key, GetStringContent("Word", cells), GetStringContent("Furigana", cells), GetLocalizedContent("Meaning", cells));
    }
}

public sealed class JapaneseWordDictionary : GameTextDictionaryVariable
{
    public DictionaryEntry? Get(string key) => Get<DictionaryEntry>(key);
}
