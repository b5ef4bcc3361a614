using System.Text.RegularExpressions;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Search;

/// <summary>Finds words by what the player types: a meaning, kana, kanji or romaji.</summary>
public sealed partial class WordSearch
{
    const int theWord = 0, oneOfSeveral = 1, beginning = 2, wholeWord = 3, within = 4, noMatch = 5;

    readonly string search;
    readonly string meaning;
    readonly string hiragana;
    readonly string sound;
    /// <summary>As on a Japanese keyboard, where kinnyoubi is きんようび.</summary>
    readonly string keyed;
    /// <summary>Whoever types dozo or byoin does not know which vowels are long. Kana tell.</summary>
    readonly bool ignoresLength;
    readonly HashSet<string> listedForms;

    /// <param name="search">As <see cref="SearchText"/> compares it.</param>
    public WordSearch(string search)
    {
        this.search = search;
        meaning = search.WithoutInfinitive();
        var kana = new KanaWriter().Write(search, isKatakana: false);
        (hiragana, sound) = (TestInputValidationUtils.InputSafePostProcess(kana, charLimit: 0).ConvertKatakanaToHiragana(), KanaSound.Of(kana));
        ignoresLength = search.All(char.IsAscii) && KanaSound.WithoutLength(sound) == sound;
        keyed = new KanaWriter().Write(search.Replace("nn", "n'"), isKatakana: false);
        listedForms = [.. UnlistedForms.GetListed(search), .. UnlistedForms.GetListed(hiragana)];
    }

    public bool Finds(DictionaryEntry entry) =>
        Contains(entry.ShortDefinition?.ToString())
        || Finds(entry.Word)
        || (entry.KanjiWord is { } kanji && (Finds(kanji) || IsFormOf(entry, kanji)))
        || (entry.IsGrammar ? Keywords(entry).Any(Contains) : Contains(WithBlanks(MeaningWithKeywords(entry))))
        || entry.Tags.Any(x => Contains(x.Text))
        || (entry.ConjugableEntry?.ConjugatedFormsDict.Values.Any(Finds) ?? false);

    /// <summary>By its writing, its sound, and as people say it as well.</summary>
    public bool Finds(JapaneseWord word) =>
        Is(word) || Contains(word.Word) || Contains(word.Reading) || Holds(word.SecondaryReading, hiragana) || Contains(word.Romanji)
            || Holds(SoundOf(word), sound) || Holds(word.Reading, keyed);

    /// <summary>Whether the word, or one of its forms, begins as what is typed sounds. No form begins with another letter, not even 来ない.</summary>
    public bool Begins(DictionaryEntry entry) => sound != "" && entry.Word.Sound.StartsWith(sound[0])
        && (Begins(entry.Word) || (entry.ConjugableEntry?.ConjugatedFormsDict.Values.Any(Begins) ?? false));

    public bool IsSoundOf(JapaneseWord word) => SoundOf(word) == sound;

    /// <summary>
    /// 0 for the very word, 1 for one of its forms or meanings, more the less of it is meant: most where the text is found only in a tag or within
    /// another form.
    /// </summary>
    public int GetSearchRelevanceScore(DictionaryEntry entry)
    {
        var word = entry.Word;
        var meanings = MeaningWithKeywords(entry).WithoutInfinitive();
        return new[]
        {
            meanings.HasMeaning(search) || IsCalledSo(entry) || (entry.ConjugableEntry?.ConjugatedFormsDict.Values.Any(Is) ?? false)
                || (entry.KanjiWord is { } kanji && IsFormOf(entry, kanji)) ? oneOfSeveral : noMatch,
            Score(word.Word, search), Score(entry.KanjiWord?.Word, search), Score(word.Sound, sound), Score(word.Reading, search),
            IsSoundOf(word) ? beginning : noMatch,
            Score(word.SecondaryReading, hiragana),
            Score(entry.ShortDefinition?.ToString(), search), Score(meanings, meaning),
        }.Min();
    }

    /// <summary>A film is a movie, too; the keywords of grammar are what it is about.</summary>
    bool IsCalledSo(DictionaryEntry entry) => !entry.IsGrammar && Keywords(entry).Any(x => x.ForSearch() == $"[#{search}]");

    static int Score(string? text, string search)
    {
        if (string.IsNullOrEmpty(text) || search == "") return noMatch;
        text = text.ForSearch();
        if (text == search) return theWord;
        if (text.StartsWith(search, StringComparison.Ordinal)) return beginning;
        if (!text.Contains(search, StringComparison.Ordinal)) return noMatch;
        return Regex.IsMatch(text, $@"\b{Regex.Escape(search)}\b") ? wholeWord : within;
    }

    static string MeaningWithKeywords(DictionaryEntry entry) => entry.GetMeaning(withNotes: false, withKeyWords: true, skipOneLineBefore: true);

    static IEnumerable<string> Keywords(DictionaryEntry entry) => KeywordPattern().Matches(MeaningWithKeywords(entry)).Select(static x => WithBlanks(x.Value));

    /// <summary>In a keyword they are written as _.</summary>
    static string WithBlanks(string keywords) => keywords.Replace('_', ' ');

    [GeneratedRegex(DictionaryEntryFilter.KeywordPattern)]
    private static partial Regex KeywordPattern();

    string SoundOf(JapaneseWord word) => ignoresLength ? word.SoundWithoutLength : word.Sound;

    bool Begins(JapaneseWord word) => SoundOf(word).StartsWith(sound, StringComparison.Ordinal);

    bool Is(JapaneseWord word) =>
        word.Word == search || word.Reading == search || word.Reading == hiragana || listedForms.Contains(word.Word) || listedForms.Contains(word.Reading);

    /// <summary>座って is a form of すわる, which the game writes in kana.</summary>
    bool IsFormOf(DictionaryEntry entry, JapaneseWord kanji)
    {
        if (entry.ConjugableEntry is not { } forms) return false;
        var end = kanji.Word.Reverse().TakeWhile(static x => x.IsKana()).Count();
        var (written, read) = (kanji.Word[..^end], kanji.Reading[..^end]);
        return written != "" && search.StartsWith(written, StringComparison.Ordinal)
            && forms.ConjugatedFormsDict.Values.Any(x => x.Reading == read + search[written.Length..]);
    }

    /// <summary>A single っ has no sound, and every word would hold that.</summary>
    static bool Holds(string text, string part) => part != "" && text.Contains(part, StringComparison.Ordinal);

    bool Contains(string? text) => text?.ForSearch().Contains(search, StringComparison.Ordinal) ?? false;
}
