using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Kanjidex;

/// <summary>The table of the readings of kanji.</summary>
public sealed class KanjiReadingData : CSVDictionaryData
{
    public const string KanjiKey = "Kanji";
    public const string ReadingKey = "Reading";
    public const string OnKunKey = "OnKun";
    public const string KunReading = "Kun";
    public const string OnReading = "On";
    public const string SpecialReading = "Special";

    /// <summary>Stands in a word for "its kanji, but no reading of them".</summary>
    public const string NoReadingKey = "-1";

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var reading = GetStringContent(ReadingKey, cells);
        return new KanjiReadingEntry(key, GetStringContent(KanjiKey, cells)[0], reading, reading.GetRomanji(), GetKanjiReadingType(cells));
    }

    public KanjiReadingType GetKanjiReadingType(string[] cells) => GetStringContent(OnKunKey, cells) switch
    {
        KunReading => KanjiReadingType.Kun,
        SpecialReading => KanjiReadingType.Special,
        _ => KanjiReadingType.On,
    };
}

public sealed class KanjiReadingDictionary : DictionaryDataVariable
{
    ILookup<char, string>? readings;

    public KanjiReadingEntry? Get(string key) => Get<KanjiReadingEntry>(key);

    public IEnumerable<KanjiReadingEntry> GetValues() => GetValues<KanjiReadingEntry>();

    /// <summary>Whether each kanji of the word has its part of the reading in some word: 一 is いち, but also ひと.</summary>
    public bool CanBeRead(ReadOnlySpan<char> word, ReadOnlySpan<char> reading)
    {
        if (word.IsEmpty || reading.IsEmpty) return word.IsEmpty && reading.IsEmpty;
        if (word[0] == reading[0]) return CanBeRead(word[1..], reading[1..]);
        readings ??= GetValues().ToLookup(static x => x.Kanji, static x => x.Reading.ConvertKatakanaToHiragana());
        foreach (var part in readings[word[0]])
            if (reading.StartsWith(part) && CanBeRead(word[1..], reading[part.Length..])) return true;
        return false;
    }
}
