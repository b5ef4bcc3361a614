using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Focus;
using Zentoria.Exams.Reviews;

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

    public LanguageTest? GenerateTest() => _currentTest.Value switch
    {
        SmartTest => GenerateSmartTest(),
        FocusGrammarTest { Config: var x, TestedElement: var word } => FocusTestGenerationUtils.GenerateGrammarTest(
            word, x.AllowedQuestions, x.NQuestions, _wordSavedData, _exempleSentences, _dictionaries, _conjugationSavedData),
        FocusConjugationTest { Config: var x } => FocusTestGenerationUtils.GenerateConjugationTest(
            x.NQuestions, x.AllowedQuestions, x.ConjugableEntryType, x.OriginForms, x.DestinationForms, _wordSavedData, _conjugationSavedData),
        FocusKanjiTest { Config: var x } => FocusTestGenerationUtils.GenerateKanjiTest(
            x.KanjiToTest, x.NQuestions, x.AllowedQuestions, _wordSavedData, _exempleSentences, _dictionaries, _conjugationSavedData),
        FocusVocabularyTest { Config: var x } => FocusTestGenerationUtils.GenerateVocabularyTest(
            x.WordsToTest, x.NQuestions, x.AllowedQuestions, _wordSavedData, _exempleSentences, _dictionaries, _conjugationSavedData),
        _ => null,
    };

    public SmartTest GenerateSmartTest() =>
        SmartTestGenerationUtils.GenerateTest(_wordSavedData, _dictionaries, _conjugationSavedData, _exempleSentences, _wordsDueDate, _wordDictionary);
}
