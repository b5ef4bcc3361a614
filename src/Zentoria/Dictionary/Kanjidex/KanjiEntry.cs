namespace Zentoria.Dictionary.Kanjidex;

/// <param name="SchoolGrade">"1" to "6", then "J1" to "J3".</param>
/// <param name="Frequency">Its rank among all kanji in use.</param>
/// <param name="FrequencyInt">3 common, 2 medium, 1 rare.</param>
/// <param name="Index">Its place in the order in which lessons teach them.</param>
public sealed record KanjiEntry(
    char Kanji, string JLPT, int Stroke, string SchoolGrade, int Frequency, int FrequencyInt, int Index, string Meaning, char[] SimilarKanjis,
    string[] Radicals);

public enum KanjiReadingType { Kun = 0, On = 1, Special = 2 }

public sealed record KanjiReadingEntry(string Key, char Kanji, string Reading, string Romanji, KanjiReadingType Type);

/// <summary>A part of kanji.</summary>
public sealed record KanjiRadicalEntry(string Key, int Stroke, string Meaning, string Japanese, string JapaneseRomaji)
{
    public string Radical => Key;
}
