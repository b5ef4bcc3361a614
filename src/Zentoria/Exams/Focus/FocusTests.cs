using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Questions;

namespace Zentoria.Exams.Focus;

// The four tests, each with the settings from which it can be made anew.

/// <param name="NQuestions">At most, unless the player picked more.</param>
public abstract record FocusTestConfig(TestQuestionType[] AllowedQuestions, int NQuestions) : IJapaneseTestConfig
{
    public int MaxParasiteBlockInSentence => 2;
    public int RetryPerQuestion => 2;
}

/// <param name="WordsToTest">None for words by chance.</param>
public sealed record FocusVocabularyTestConfig(TestQuestionType[] AllowedQuestions, int NQuestions, DictionaryEntry[]? WordsToTest)
    : FocusTestConfig(AllowedQuestions, NQuestions);

public sealed record FocusGrammarTestConfig(TestQuestionType[] AllowedQuestions, int NQuestions) : FocusTestConfig(AllowedQuestions, NQuestions);

/// <param name="KanjiToTest">None for kanji by chance.</param>
public sealed record FocusKanjiTestConfig(TestQuestionType[] AllowedQuestions, int NQuestions, char[]? KanjiToTest)
    : FocusTestConfig(AllowedQuestions, NQuestions);

/// <param name="OriginForms">The forms that are shown; no forms stand for all.</param>
/// <param name="DestinationForms">The forms that are asked for.</param>
public sealed record FocusConjugationTestConfig(
    TestQuestionType[] AllowedQuestions, int NQuestions, ConjugableEntryType ConjugableEntryType, UnlockableConjugationForm[] OriginForms,
    UnlockableConjugationForm[] DestinationForms)
    : FocusTestConfig(AllowedQuestions, NQuestions);

public abstract class FocusTest<T>(T config, TestQuestion[] questions) : LanguageTest(questions, config.RetryPerQuestion) where T : FocusTestConfig
{
    public T Config { get; } = config;
}

public sealed class FocusVocabularyTest(FocusVocabularyTestConfig config, TestQuestion[] questions) : FocusTest<FocusVocabularyTestConfig>(config, questions);

public sealed class FocusGrammarTest(FocusGrammarTestConfig config, DictionaryEntry testedElement, TestQuestion[] questions)
    : FocusTest<FocusGrammarTestConfig>(config, questions)
{
    public DictionaryEntry TestedElement { get; } = testedElement;
}

public sealed class FocusKanjiTest(FocusKanjiTestConfig config, TestQuestion[] questions) : FocusTest<FocusKanjiTestConfig>(config, questions);

public sealed class FocusConjugationTest(FocusConjugationTestConfig config, TestQuestion[] questions)
    : FocusTest<FocusConjugationTestConfig>(config, questions);

public static class FocusTestExtensions
{
    public static bool IsVocabularyFocusTest(this LanguageTest? test) => test is FocusVocabularyTest;

    public static bool IsGrammarFocusTest(this LanguageTest? test) => test is FocusGrammarTest;

    public static bool IsKanjiFocusTest(this LanguageTest? test) => test is FocusKanjiTest;

    public static bool IsConjugationFocusTest(this LanguageTest? test) => test is FocusConjugationTest;

    public static bool IsFocusTest(this LanguageTest? test) =>
        test.IsVocabularyFocusTest() || test.IsGrammarFocusTest() || test.IsKanjiFocusTest() || test.IsConjugationFocusTest();
}
