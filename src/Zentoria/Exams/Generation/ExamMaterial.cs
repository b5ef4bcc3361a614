using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;

namespace Zentoria.Exams.Generation;

/// <summary>Where tests take what they ask: the tables of the game, and what the player knows of them.</summary>
public sealed class ExamMaterial : DataAsset
{
    [Authored] JapaneseWordDictionary _words = null!;
    [Authored] ExempleSentencesDictionary _sentences = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] WordsSavedDataHolder _discoveries = null!;
    [Authored] LearningWordsSaveDataHolder _reviews = null!;
    [Authored] ConjugationSaveDataHolder _forms = null!;

    public JapaneseWordDictionary Words => _words;
    public WordsSavedDataHolder Discoveries => _discoveries;
    public LearningWordsSaveDataHolder Reviews => _reviews;
    public ConjugationSaveDataHolder Forms => _forms;

    /// <summary>What the player has met.</summary>
    public TestMaterial GetKnown() => new(
        _discoveries.GetWords(includeBonus: false), _discoveries.GetUnlockedKanjisDictionary(), _sentences.GetUnlockedExempleSentences(),
        _discoveries.GetCharKanaUnlocked(), _dictionaries, _forms.GetUnlockedFormsForTest());

    /// <summary>What the lessons up to a group teach. Words without a lesson would give wrong choices away, or frighten.</summary>
    public TestMaterial GetUpTo(int prefecture, int group) => new(
        [.. _words.GetWordsUpToPrefecture(prefecture, group, includeProperNoun: false)
            .Where(x => x.IsElligibleForTest(prefecture, group) && !DictionaryEntry.IsBonus(x.Key))],
        _discoveries.GetKanjiDictionaryUpToPrefectureAndGroup(prefecture, group), _sentences.GetUnlockedExempleSentences(prefecture, group),
        _discoveries.GetCharKanaUpToPrefectureAndGroup(prefecture, group), _dictionaries, _forms.GetUnlockedFormsForTest());
}
