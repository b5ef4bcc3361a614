using Zentoria.Interface.Localization;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Kanjidex;

/// <summary>The table of the parts of kanji.</summary>
public sealed class KanjiRadicalData : CSVLocalizedDictionaryData
{
    public const string JapaneseReadingKey = "Japanese";
    public const string StrokeHeaderKey = "Stroke";
    public const string MeaningHeaderKey = "Meaning";

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var japanese = GetStringContent(JapaneseReadingKey, cells);
        return new KanjiRadicalEntry(key, GetIntContent(StrokeHeaderKey, cells), GetLocalizedContent(MeaningHeaderKey, cells), japanese, japanese.GetRomanji());
    }
}

public sealed class KanjiRadicalDictionary : DictionaryDataVariable
{
    public KanjiRadicalEntry? Get(string key) => Get<KanjiRadicalEntry>(key);
}
