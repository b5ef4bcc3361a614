using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Discoveries;

public sealed partial class WordsSavedDataHolder
{
    const int wordsToLearnSign = 3;

    IEnumerable<DictionaryEntry> Words => wordKeys.Select(_wordDictionary.Get).OfType<DictionaryEntry>();

    public bool IsDiscovered(string key) => wordKeys.Contains(key);

    public DictionaryEntry[] GetWords(bool includeBonus) => [.. Words.Where(x => includeBonus || !DictionaryEntry.IsBonus(x.Key))];

    public DictionaryEntry[] GetGrammarWords() => [.. Words.Where(static x => x.IsGrammar)];

    public DictionaryEntry[] GetVocabularyWords() => [.. GetWords(includeBonus: false).Where(static x => !x.IsGrammar)];

    public IEnumerable<DictionaryEntry> GetWordsUsingKanji(char kanji) => Words.Where(x => x.Word.Word.Contains(kanji));

    /// <summary>Those that have one of the first forms and one of the second; no forms accept every word.</summary>
    public DictionaryEntry[] GetConjugableWordsFromTypeAndForms(ConjugableEntryType type, UnlockableConjugationForm[]? origins,
        UnlockableConjugationForm[]? destinations)
    {
        return [.. Words.Where(x => x.ConjugableEntry?.Type == type && HasOneOf(x, origins) && HasOneOf(x, destinations))];

        static bool HasOneOf(DictionaryEntry word, UnlockableConjugationForm[]? forms) => forms is null or [] || forms.Any(word.HasConjugationForm);
    }

    public bool IsKanjiUnlocked(char kanji) => kanjiSet.Contains(kanji);

    public int GetKanjiUnlockedNumber() => kanjiSet.Count;

    public KanjiReadingEntry[] GetUnlockedReadingsFromKanji(char kanji) =>
        [.. kanjiReadingsUnlocked.Keys.Select(_kanjiReadingData.Get).OfType<KanjiReadingEntry>().Where(x => x.Kanji == kanji)];

    /// <summary>All that the player can meet: the table has others, too, by which wrong answers are chosen.</summary>
    public IEnumerable<KanjiReadingEntry> GetReadingsInWords(char kanji) =>
        _wordDictionary.GetValues().Where(x => x.Word.Word.Contains(kanji)).SelectMany(static x => x.KanjiReadings).Distinct()
            .Select(_kanjiReadingData.Get).OfType<KanjiReadingEntry>().Where(x => x.Kanji == kanji);

    /// <summary>How far on the way the player met the first of these readings.</summary>
    public int GetEstimatedKanjiUnlockedDate(char kanji, KanjiReadingEntry[]? readings) =>
        readings is null or [] ? int.MinValue : readings.Min(x => ((IPrefectureAndGroup)kanjiReadingsUnlocked[x.Key]).GetProgressIndex());

    public KanjiModel GenerateKanjiModel(KanjiEntry kanji, bool isUnlocked, IEnumerable<DictionaryEntry> words)
    {
        if (!isUnlocked) return new KanjiModel(kanji, null, false, 0);
        var readings = GetUnlockedReadingsFromKanji(kanji.Kanji);
        return new KanjiModel(kanji, readings, true, GetEstimatedKanjiUnlockedDate(kanji.Kanji, readings), words);
    }

    public KanjiModel[] GetAllKanjis(bool onlyIncludeUnlockedKanji) => ToModels(_kanjidex.Values, onlyIncludeUnlockedKanji);

    public KanjiModel[] GetKanjiFromRadical(string radical, bool onlyUnlockedKanji) =>
        ToModels(_kanjidex.Values.Where(x => x.Radicals.Contains(radical)), onlyUnlockedKanji);

    public KanjiRadicalModel[] GetAllRadicals(bool onlyIncludeUnlockedRadicals) =>
        [.. _kanjidex.Values.Where(x => !onlyIncludeUnlockedRadicals || IsKanjiUnlocked(x.Kanji))
            .SelectMany(static x => x.Radicals).Distinct().Select(_radicals.Get).OfType<KanjiRadicalEntry>().Select(static x => new KanjiRadicalModel(x))];

    public Dictionary<char, KanjiEntry> GetUnlockedKanjisDictionary() => ToDictionary(KanjiUnlockedReactiveCollection);

    public Dictionary<char, KanjiEntry> GetAllKanjisDictionary() => _kanjidex.Values.ToDictionary(static x => x.Kanji);

    public Dictionary<char, KanjiEntry> GetKanjiDictionaryUpToPrefectureAndGroup(int maxPrefecture, int maxGroup)
    {
        var readings = GetWordsUpTo(maxPrefecture, maxGroup).SelectMany(static x => x.KanjiReadings).Select(_kanjiReadingData.Get).OfType<KanjiReadingEntry>();
        return ToDictionary(readings.Select(static x => x.Kanji).Distinct());
    }

    public (int Discovered, int Total) GetWordDiscoveringProgress(int prefecture, int[]? groups)
    {
        var words = _wordDictionary.GetAllWordsFromPrefecture(prefecture, groups);
        return (words.Count(x => IsDiscovered(x.Key)), words.Length);
    }

    /// <summary>-1 before the first word.</summary>
    public int GetMaxPrefecture() => Words.Select(static x => x.Prefecture).DefaultIfEmpty(-1).Max();

    public int GetMaxGroupOfWordUnlockedFromPrefecture(int prefecture) =>
        Words.Where(x => x.Prefecture == prefecture).Select(static x => x.Group).DefaultIfEmpty().Max();

    public IReadOnlySet<string> GetKanaUnlocked() => kanaUnlocked;

    /// <summary>What stood in the words of the player's lessons, written as their pages show them.</summary>
    public HashSet<string> GetSignsRead() => [.. Words.Where(static x => !x.IsNotInLesson).SelectMany(static x => x.Reading.GetKanaAsSpoken())];

    /// <summary>Whether each of its signs stood in a few words of the player's lessons, which were all typed.</summary>
    public bool IsEverySignFamiliar(string reading) => reading.GetKanaAsSpoken()
        .All(sign => Words.Where(x => !x.IsNotInLesson && x.Reading.GetKanaAsSpoken().Contains(sign)).Take(wordsToLearnSign).Count() == wordsToLearnSign);

    public bool IsKanaUnlocked(string kana) => kanaUnlocked.Contains(kana);

    public HashSet<char> GetCharKanaUnlocked() => [.. kanaUnlocked.Select(static x => x[0])];

    public int GetHiraganaUnlockedCount() => kanaUnlocked.Count(static x => x[0].IsHiragana());

    public HashSet<char> GetCharKanaUpToPrefectureAndGroup(int maxPrefecture, int maxGroup) =>
        [.. GetWordsUpTo(maxPrefecture, maxGroup).SelectMany(static x => x.GetUniqueKanaList()).Select(static x => x[0])];

    public bool AreDakutenUnlocked() => _lessonSavedData.IsLessonFinished(_dakutenLesson);

    DictionaryEntry[] GetWordsUpTo(int maxPrefecture, int maxGroup) =>
        _wordDictionary.GetWordsUpToPrefecture(maxPrefecture, maxGroup, includeProperNoun: false);

    KanjiModel[] ToModels(IEnumerable<KanjiEntry> kanji, bool onlyUnlocked)
    {
        var words = Words.SelectMany(static x => x.Word.Word.Distinct(), static (word, sign) => (word, sign)).ToLookup(static x => x.sign, static x => x.word);
        return [.. kanji.Select(x => (Kanji: x, IsUnlocked: IsKanjiUnlocked(x.Kanji))).Where(x => x.IsUnlocked || !onlyUnlocked)
            .Select(x => GenerateKanjiModel(x.Kanji, x.IsUnlocked, words[x.Kanji.Kanji]))];
    }

    Dictionary<char, KanjiEntry> ToDictionary(IEnumerable<char> kanji) => kanji.Select(_kanjidex.Get).OfType<KanjiEntry>().ToDictionary(static x => x.Kanji);
}
