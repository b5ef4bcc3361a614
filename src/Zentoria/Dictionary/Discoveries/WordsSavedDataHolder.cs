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
    readonly OrderedDictionary<string, DictionaryEntry> _kanjiReadingsUnlocked = [];
    readonly HashSet<string> _wordKeys = [];
    readonly Subject<string> _onWordUnlocked = new();
    readonly ObservableValue<bool> _areAllHiraganaUnlocked = new();
    HashSet<string> _kanaUnlocked = [];

    /// <summary>In the order in which the player met them.</summary>
    public ObservableList<char> KanjiUnlockedReactiveCollection { get; } = new();
    public Observable<string> OnWordUnlocked => _onWordUnlocked;
    public ReadOnlyValue<bool> AreAllHiraganaUnlocked => _areAllHiraganaUnlocked;
    public int WordCount => _wordKeys.Count;

    public override int LoadPriority => 0;

    public override string ReadSaveFileContent(string slot) => "";

    public override bool SaveFileExists(string slot) => true;

    public override bool CanDisplaySavefeedback() => false;

    public void UnlockWord(string key, bool save)
    {
        if (IsDiscovered(key)) return;
        AddWord(key);
        _onWordUnlocked.OnNext(key);
        if (save) Save();
    }

    /// <summary>Who has learnt of the two dots reads が wherever he knows か.</summary>
    public void RefreshDakutenInKanaListIfNeeded()
    {
        if (!AreDakutenUnlocked()) return;
        var kana = _kanaUnlocked.ToHashSet();
        foreach (var known in _kanaUnlocked)
            foreach (var voiced in JapaneseConstants.GetRelatedDakutenArray(known[0], true) ?? []) kana.Add(voiced.ToString());
        foreach (var composed in JapaneseConstants.GetAllKana())
            if (composed.All(x => kana.Contains(x.ToString()))) kana.Add(composed);
        _kanaUnlocked = kana;
        RefreshAllHiraganaUnlocked();
    }

    protected override void ClearContent()
    {
        _wordKeys.Clear();
        _kanaUnlocked.Clear();
        kanjiSet.Clear();
        KanjiUnlockedReactiveCollection.Clear();
        _kanjiReadingsUnlocked.Clear();
        _areAllHiraganaUnlocked.SetValue(false);
    }

    protected override void LoadProcess(string slot)
    {
        if (_lessonSavedData.ReadData(slot)?.C is not { } lessons) return;
        foreach (var lesson in lessons.Select(_lessonsList.GetLesson).OfType<WordLessonData>())
            foreach (var word in _wordDictionary.GetWordsFromLesson(lesson)) AddWord(word.Key);
        RefreshDakutenInKanaListIfNeeded();
    }

    protected override void LoadDefaultData() => ClearContent();

    protected override void SaveProcess(string slot) { }

    protected override void BackupSaveWithError(string slot) { }

    void AddWord(string key)
    {
        _wordKeys.Add(key);
        if (_wordDictionary.Get(key) is not { } word) return;
        foreach (var kana in word.GetUniqueKanaList())
            if (_kanaUnlocked.Add(kana) && kana[0].IsHiragana()) RefreshAllHiraganaUnlocked();
        RefreshKanjiUnlockedList(word);
    }

    void RefreshKanjiUnlockedList(DictionaryEntry word)
    {
        foreach (var readingKey in word.KanjiReadings)
        {
            if (readingKey == KanjiReadingData.NoReadingKey) word.Word.Word.GetUniqueKanjiInsideString().ForEach(UnlockKanji);
            else if (_kanjiReadingsUnlocked.TryAdd(readingKey, word) && _kanjiReadingData.Get(readingKey) is { } reading) UnlockKanji(reading.Kanji);
        }
    }

    void UnlockKanji(char kanji)
    {
        if (kanjiSet.Add(kanji)) KanjiUnlockedReactiveCollection.Add(kanji);
    }

    void RefreshAllHiraganaUnlocked() => _areAllHiraganaUnlocked.SetValue(GetHiraganaUnlockedCount() == MaxHiraganaCount);
}
