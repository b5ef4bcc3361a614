using System.Text.RegularExpressions;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Search;

/// <summary>Finds words by what the player types: a meaning, kana, kanji or romaji.</summary>
/// <param name="search">As <see cref="SearchText"/> compares it.</param>
public sealed partial class WordSearch(string search)
{
    const int theWord = 0, anotherForm = 1, beginning = 2, wholeWord = 3, within = 4, noMatch = 5;
    const string infinitive = "to ", pastNegative = "なかった";

    readonly string searchHiragana = search.ToHiragana().ConvertKatakanaToHiragana();
    readonly string searchKatakana = search.ToKatakana();

    /// <summary>Signs and textbooks write shimbun.</summary>
    readonly string searchRomaji = LabialPattern().Replace(search, "n");

    /// <summary>食べなかった is no form of its own here, but 食べない is.</summary>
    readonly string? searchPresent = search.EndsWith(pastNegative, StringComparison.Ordinal) ? search[..^pastNegative.Length] + "ない" : null;

    public bool Finds(DictionaryEntry entry) =>
        Contains(entry.ShortDefinition?.ToString())
        || Finds(entry.Word)
        || (entry.KanjiWord is { } kanji && Finds(kanji))
        || (entry.IsGrammar ? Keywords(entry).Any(Contains) : Contains(MeaningWithKeywords(entry)))
        || entry.Tags.Any(x => Contains(x.Text))
        || (entry.ConjugableEntry?.ConjugatedFormsDict.Values.Any(Finds) ?? false);

    /// <summary>0 for the very word, more the less of it is meant: most where the text is found only in a tag or within another form.</summary>
    public int GetSearchRelevanceScore(DictionaryEntry entry)
    {
        var word = entry.Word;
        return new[]
        {
            entry.ConjugableEntry?.ConjugatedFormsDict.Values.Any(Is) ?? false ? anotherForm : noMatch,
            Score(word.Word, search), Score(entry.KanjiWord?.Word, search), Score(Romaji(word.Reading), searchRomaji),
            Score(word.Reading, search), Score(word.Reading, searchHiragana), Score(word.Reading, searchKatakana),
            Score(entry.ShortDefinition?.ToString(), search), Score(WithoutInfinitive(MeaningWithKeywords(entry)), search),
        }.Min();
    }

    static int Score(string? text, string search)
    {
        if (string.IsNullOrEmpty(text) || search == "") return noMatch;
        text = text.ForSearch();
        if (text == search) return theWord;
        if (text.StartsWith(search, StringComparison.Ordinal)) return beginning;
        if (!text.Contains(search, StringComparison.Ordinal)) return noMatch;
        return Regex.IsMatch(text, $@"\b{Regex.Escape(search)}\b") ? wholeWord : within;
    }

    /// <summary>Whoever looks for "eat" means "to eat".</summary>
    static string WithoutInfinitive(string meaning) => meaning.StartsWith(infinitive, StringComparison.Ordinal) ? meaning[infinitive.Length..] : meaning;

    static string MeaningWithKeywords(DictionaryEntry entry) => entry.GetMeaning(withNotes: false, withKeyWords: true, skipOneLineBefore: true);

    static IEnumerable<string> Keywords(DictionaryEntry entry) => KeywordPattern().Matches(MeaningWithKeywords(entry)).Select(static x => x.Value);

    [GeneratedRegex(DictionaryEntryFilter.KeywordPattern)]
    private static partial Regex KeywordPattern();

    bool Is(JapaneseWord word) => word.Word == search || word.Reading == search || word.Reading == searchHiragana;

    bool Finds(JapaneseWord word)
    {
        var reading = word.Reading.ToLowerInvariant();
        return Contains(word.Word) || Contains(reading) || reading.Contains(searchHiragana, StringComparison.Ordinal)
            || reading.Contains(searchKatakana, StringComparison.Ordinal) || Romaji(reading).Contains(searchRomaji, StringComparison.Ordinal)
            || (searchPresent is not null && (word.Word == searchPresent || reading == searchPresent));
    }

    /// <summary>In greetings the last は is said wa.</summary>
    static string Romaji(string reading) => reading is [_, _, .., 'は'] ? reading[..^1].GetRomanji() + "wa " + reading.GetRomanji() : reading.GetRomanji();

    [GeneratedRegex("m(?=[bp])")]
    private static partial Regex LabialPattern();

    bool Contains(string? text) => text?.ForSearch().Contains(search, StringComparison.Ordinal) ?? false;
}
