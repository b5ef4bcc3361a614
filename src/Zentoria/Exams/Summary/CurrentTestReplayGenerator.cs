using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;

namespace Zentoria.Exams.Summary;

/// <summary>Makes a new test of the kind that was just played: other words, other questions. Battles and puzzles are not repeated here.</summary>
public sealed class CurrentTestReplayGenerator : Component, ILanguageTestGenerator
{
    [Authored] LanguageTestVariable _currentTest = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] ExempleSentencesDictionary _exempleSentences = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;

    public LanguageTest? GenerateTest() => _currentTest.Value is SmartTest ? GenerateSmartTest() : null;

    public SmartTest GenerateSmartTest() =>
        SmartTestGenerationUtils.GenerateTest(_wordSavedData, _dictionaries, _conjugationSavedData, _exempleSentences, _wordsDueDate, _wordDictionary);
}
