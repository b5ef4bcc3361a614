using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Sentences;

/// <summary>All example sentences, and which words they hold. It decides what the player may see.</summary>
public sealed class ExempleSentencesDictionary : GameTextDictionaryVariable
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] JapaneseWordsDictionaries _wordDictionaries = null!;
    [Authored] LessonDataList _gameLessons = null!;

    Dictionary<string, List<string>>? mappingWordSentenceKeys;

    public void Init()
    {
        RefreshLocalization();
        InitMappingDictionary();
    }

    /// <summary>The sentences are made anew when they are next asked for.</summary>
    public void RefreshLocalization() => MarkAsDirty();

    public void InitMappingDictionary() => mappingWordSentenceKeys = null;

    public ExempleSentence? Get(string sentenceKey) => Get<ExempleSentence>(sentenceKey);

    /// <summary>Null for a word that no sentence holds. Main sentences come first.</summary>
    /// <param name="japaneseWordWithMeaning">Only sentences that use the word in this form.</param>
    public ExempleSentence[]? GetExempleSentences(string wordKey, bool onlyUnlocked, IJapaneseWordWithMeaning? japaneseWordWithMeaning = null) =>
        GetSentenceKeys(wordKey) is { } keys
            ? [.. keys.Select(x => Get(x)!)
                .Where(x => !onlyUnlocked || x.IsMain(wordKey) || IsSentenceUnlocked(x))
                .Where(x => IsSentenceRelatedToJapaneseWordWithMeaning(x, japaneseWordWithMeaning, wordKey))]
            : null;

    public ExempleSentence? GetRandomExempleSentence(string wordKey, bool onlyUnlocked, IJapaneseWordWithMeaning? japaneseWordWithMeaning = null) =>
        GetExempleSentences(wordKey, onlyUnlocked, japaneseWordWithMeaning).PickOneRandomElement();

    public ExempleSentence? GetMainExempleSentence(string wordKey) => GetSentenceKeys(wordKey)?.Select(Get).FirstOrDefault(x => x!.IsMain(wordKey));

    /// <summary>By what the player has learnt.</summary>
    public bool IsSentenceUnlocked(ExempleSentence exempleSentence) => exempleSentence.IsUnlockedByDefault
        ? _wordSavedData.IsDiscovered(exempleSentence.MainWordKey)
        : _lessonSavedData.IsLessonFinished(exempleSentence.Unlock);

    /// <summary>By how far somebody has come.</summary>
    public bool IsSentenceUnlocked(ExempleSentence exempleSentence, int maxPrefecture, int maxGroup) => exempleSentence.IsUnlockedByDefault
        ? _wordDictionary.Get(exempleSentence.MainWordKey)?.IsElligibleForTest(maxPrefecture, maxGroup) ?? false
        : _gameLessons.GetLesson(exempleSentence.Unlock) is IPrefectureAndGroup lesson && lesson.IsWithin(maxPrefecture, maxGroup);

    public ExempleSentence[] GetUnlockedExempleSentences() => [.. GetValues<ExempleSentence>().Where(IsSentenceUnlocked)];

    public ExempleSentence[] GetUnlockedExempleSentences(int maxPrefecture, int maxGroup) =>
        [.. GetValues<ExempleSentence>().Where(x => IsSentenceUnlocked(x, maxPrefecture, maxGroup))];

    public bool IsSentenceRelatedToJapaneseWordWithMeaning(ExempleSentence sentence, IJapaneseWordWithMeaning? japaneseWordWithMeaning, string wordKey) =>
        japaneseWordWithMeaning is null || ReferenceEquals(sentence.ExtractWordFromSentenceFromKey(wordKey, _wordDictionaries), japaneseWordWithMeaning);

    List<string>? GetSentenceKeys(string wordKey) => (mappingWordSentenceKeys ??= FindSentencesOfWords()).GetValueOrDefault(wordKey);

    /// <summary>Of several main sentences the last row comes first.</summary>
    Dictionary<string, List<string>> FindSentencesOfWords()
    {
        var mapping = new Dictionary<string, List<string>>();
        foreach (var sentence in GetValues<ExempleSentence>())
            foreach (var wordKey in sentence.AllDictionaryEntryKeys)
            {
                if (!mapping.TryGetValue(wordKey, out var keys)) mapping.Add(wordKey, keys = []);
                if (sentence.IsMain(wordKey)) keys.Insert(0, sentence.Key);
                else keys.Add(sentence.Key);
            }
        return mapping;
    }
}

public static class ExempleSentenceExtensions
{
    /// <summary>One that uses the word beside others or, with <paramref name="pickOnlyMain"/>, one of its main sentences.</summary>
    public static ExempleSentence? PickOneExempleSentence(this IEnumerable<ExempleSentence> sentences, DictionaryEntry entry, bool pickOnlyMain) =>
        sentences.Where(x => pickOnlyMain
            ? x.IsMain(entry.Key)
            : x.AllDictionaryEntryKeys.Contains(entry.Key) && x.Sentence.GetBlocks().Count(static block => !block.IsPunctuation()) > 1).PickOneRandomElement();

    public static IJapaneseWordWithMeaning? ExtractWordFromSentence(this ExempleSentence exempleSentence, DictionaryEntry? entry,
        JapaneseWordsDictionaries? dictionaries) =>
        entry is null ? null : exempleSentence.ExtractWordFromSentenceFromKey(entry.Key, dictionaries);

    public static IJapaneseWordWithMeaning? ExtractWordFromSentenceFromKey(this ExempleSentence exempleSentence, string entryKey,
        JapaneseWordsDictionaries? dictionaries) =>
        exempleSentence.Sentence.FindFirstWordRelatedToEntryKey(entryKey, dictionaries);
}
