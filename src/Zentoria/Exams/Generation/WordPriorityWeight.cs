using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Generation;

/// <summary>How much other words are like a given one; more is closer.</summary>
sealed class WordPriorityWeight(DictionaryEntry entry, bool basedOnReading, bool basedOnMeaning, IReadOnlyDictionary<char, KanjiEntry> kanjiPool)
{
    const int otherScript = -1;

    readonly JapaneseWord word = entry.Word;
    readonly bool isKatakana = IsFullKatakana(entry.Word.Word);
    readonly char[] similarKanji = entry.Word.IsSingleKanjiWord && kanjiPool.TryGetValue(entry.Word.Word[0], out var kanji) ? kanji.SimilarKanjis : [];

    public int Of(DictionaryEntry candidate, JapaneseWord other)
    {
        var isSameScript = IsFullKatakana(other.Word) == isKatakana;
        if (basedOnReading && !isSameScript) return otherScript;

        var weight = 0;
        if (candidate.Group == entry.Group && candidate.Prefecture == entry.Prefecture) weight += 50;
        if (candidate.Category == entry.Category) weight += 100;
        if (basedOnReading && other.Reading.Length == word.Reading.Length) weight += 100;
        if (basedOnMeaning)
        {
            if (isSameScript) weight += 70;
            foreach (var tag in entry.Tags)
                if (Array.IndexOf(candidate.Tags, tag) >= 0) weight += 100;
            if (other.Word.Length == word.Word.Length) weight += 100;
        }
        if (similarKanji.Length > 0 && other.IsSingleKanjiWord && Array.IndexOf(similarKanji, other.Word[0]) >= 0) weight += 500;
        return weight;
    }

    static bool IsFullKatakana(string text)
    {
        foreach (var c in text)
            if (!c.IsKatakana()) return false;
        return text.Length > 0;
    }
}
