using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Kanjidex;

/// <summary>The table of kanji.</summary>
public sealed class KanjidexData : CSVLocalizedDictionaryData
{
    public const string IndexKey = "Index";
    public const string StrokeKey = "Stroke";
    public const string SchoolKey = "School";
    public const string JLPTKey = "JLPT";
    public const string FrequencyKey = "Frequency";
    public const string MeaningKey = "Meaning";
    public const string SimilarKanjiKey = "Similar";
    public const string RadicalsKey = "Radicals";

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var frequency = GetIntContent(FrequencyKey, cells);
        return new KanjiEntry(
            key[0], GetStringContent(JLPTKey, cells), GetIntContent(StrokeKey, cells), GetStringContent(SchoolKey, cells), frequency,
            KanjiEntryUtils.GetFrequencyInt(frequency), GetIntContent(IndexKey, cells), GetLocalizedContent(MeaningKey, cells),
            GetCharArrayContent(SimilarKanjiKey, cells), ExtractRadicals(cells));
    }

    public string[] ExtractRadicals(string[] cells) => [.. StringUtils.SplitUnicodeScalars(GetStringContent(RadicalsKey, cells))];
}

/// <summary>Every kanji by itself. <see cref="Words.WordsDataInitializer"/> fills it.</summary>
public sealed class KanjidexDictionary : DictionaryVariable<string, KanjiEntry>
{
    public KanjiEntry? Get(char kanji) => Get(kanji.ToString());

    protected override void OnLoaded() => SetValue(new Dictionary<string, KanjiEntry>());
}
