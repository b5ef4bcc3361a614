using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Charts;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Save.Holders;

namespace Zentoria.Dictionary.Discoveries;

/// <summary>
/// The words that the player has met, and the kana, kanji and readings in them. It has no file of its own: completed lessons
/// tell everything when a slot is loaded.
/// </summary>
public sealed partial class WordsSavedDataHolder : BasicSaveData, IUnlockedKana
{
    /// <summary>All hiragana, the voiced and composed ones included.</summary>
    public const int MaxHiraganaCount = 116;

    [Authored] KanjidexDictionary _kanjidex = null!;
    [Authored] KanjiRadicalDictionary _radicals = null!;
    [Authored] KanjiReadingDictionary _kanjiReadingData = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] LessonDataList _lessonsList = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _dakutenLesson = null!;

    readonly HashSet<char> kanjiSet = [];
    readonly OrderedDictionary<string, DictionaryEntry> kanjiReadingsUnlocked = [];
    readonly HashSet<string> wordKeys = [];
    readonly Subject<string> onWordUnlocked = new();
    readonly ObservableValue<bool> areAllHiraganaUnlocked = new();
    HashSet<string> kanaUnlocked = [];

    /// <summary>In the order in which the player met them.</summary>
    public ObservableList<char> KanjiUnlockedReactiveCollection { get; } = new();
    public Observable<string> OnWordUnlocked => onWordUnlocked;
    public ReadOnlyValue<bool> AreAllHiraganaUnlocked => areAllHiraganaUnlocked;
    public int WordCount => wordKeys.Count;

    public int ReadWordCount(string slot) => GetWords(_lessonSavedData.ReadData(slot)?.C ?? []).DistinctBy(static x => x.Key).Count();

    public override int LoadPriority => 0;

    public override string ReadSaveFileContent(string slot) => "";

    public override bool SaveFileExists(string slot) => true;

    public override bool CanDisplaySavefeedback() => false;

    public void UnlockWord(string key, bool save)
    {
        if (IsDiscovered(key)) return;
        AddWord(key);
        onWordUnlocked.OnNext(key);
        if (save) Save();
    }

    /// <summary>After a load, words that no lesson tells of. Nobody knows any more when they came, so they stand before the others.</summary>
    public void AddToLessons(IEnumerable<string> keys)
    {
        var taught = wordKeys.ToArray();
        wordKeys.Clear();
        foreach (var key in keys) AddWord(key);
        wordKeys.UnionWith(taught);
        RefreshDakutenInKanaListIfNeeded();
    }

    /// <summary>Whoever has learnt about the two dots reads が where they know か.</summary>
    public void RefreshDakutenInKanaListIfNeeded()
    {
        if (!AreDakutenUnlocked()) return;
        var kana = kanaUnlocked.ToHashSet();
        // No word is written with ヲ today.
        if (kana.Contains("を") && kana.Contains("ワ")) kana.Add("ヲ");
        foreach (var known in kanaUnlocked)
            foreach (var voiced in JapaneseConstants.GetRelatedDakutenArray(known[0], true) ?? []) kana.Add(voiced.ToString());
        foreach (var composed in JapaneseConstants.GetAllKana())
            if (composed.All(x => kana.Contains(x.ToString()))) kana.Add(composed);
        kanaUnlocked = kana;
        RefreshAllHiraganaUnlocked();
    }

    protected override void ClearContent()
    {
        wordKeys.Clear();
        kanaUnlocked.Clear();
        kanjiSet.Clear();
        KanjiUnlockedReactiveCollection.Clear();
        kanjiReadingsUnlocked.Clear();
        areAllHiraganaUnlocked.SetValue(false);
    }

    protected override void LoadProcess(string slot)
    {
        if (_lessonSavedData.ReadData(slot)?.C is not { } lessons) return;
        foreach (var word in GetWords(lessons)) AddWord(word.Key);
        RefreshDakutenInKanaListIfNeeded();
    }

    protected override void LoadDefaultData() => ClearContent();

    protected override void SaveProcess(string slot) { }

    protected override void BackupSaveWithError(string slot) { }

    IEnumerable<DictionaryEntry> GetWords(IEnumerable<string> lessons) =>
        lessons.Select(_lessonsList.GetLesson).OfType<WordLessonData>().SelectMany(_wordDictionary.GetWordsFromLesson);

    void AddWord(string key)
    {
        wordKeys.Add(key);
        if (_wordDictionary.Get(key) is not { } word) return;
        foreach (var kana in word.GetUniqueKanaList())
            if (kanaUnlocked.Add(kana) && kana[0].IsHiragana()) RefreshAllHiraganaUnlocked();
        RefreshKanjiUnlockedList(word);
    }

    void RefreshKanjiUnlockedList(DictionaryEntry word)
    {
        foreach (var readingKey in word.KanjiReadings)
        {
            if (readingKey == KanjiReadingData.NoReadingKey) word.Word.Word.GetUniqueKanjiInsideString().ForEach(UnlockKanji);
            else if (kanjiReadingsUnlocked.TryAdd(readingKey, word) && _kanjiReadingData.Get(readingKey) is { } reading) UnlockKanji(reading.Kanji);
        }
    }

    void UnlockKanji(char kanji)
    {
        if (kanjiSet.Add(kanji)) KanjiUnlockedReactiveCollection.Add(kanji);
    }

    void RefreshAllHiraganaUnlocked() => areAllHiraganaUnlocked.SetValue(GetHiraganaUnlockedCount() == MaxHiraganaCount);
}
