using Zentoria.Exams.Focus;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Reviews;

namespace Zentoria.Exams.Summary;

/// <summary>Makes a new test of the kind that was just played: other words, other questions. Battles and puzzles are not repeated here.</summary>
public sealed class CurrentTestReplayGenerator : Component, ILanguageTestGenerator
{
    [Authored] LanguageTestVariable _currentTest = null!;
    [Authored] ExamMaterial _material = null!;

    public LanguageTest? GenerateTest() => _currentTest.Value switch
    {
        SmartTest => SmartTestGenerationUtils.GenerateTest(_material),
        FocusGrammarTest { Config: var x, TestedElement: var word } =>
            FocusTestGenerationUtils.GenerateGrammarTest(word, x.AllowedQuestions, x.NQuestions, _material),
        FocusConjugationTest { Config: var x } =>
            FocusTestGenerationUtils.GenerateConjugationTest(x.NQuestions, x.AllowedQuestions, x.ConjugableEntryType, x.OriginForms,
                x.DestinationForms, _material),
        FocusKanjiTest { Config: var x } => FocusTestGenerationUtils.GenerateKanjiTest(x.KanjiToTest, x.NQuestions, x.AllowedQuestions, _material),
        FocusVocabularyTest { Config: var x } => FocusTestGenerationUtils.GenerateVocabularyTest(x.WordsToTest, x.NQuestions, x.AllowedQuestions, _material),
        _ => null,
    };
}
