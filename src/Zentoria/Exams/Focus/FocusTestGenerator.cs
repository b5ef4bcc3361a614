using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Focus;

/// <summary>Makes the test that the player has put together.</summary>
public sealed class FocusTestGenerator : Component, ILanguageTestGenerator
{
    [Authored] FocusTestType _grammar = null!;
    [Authored] FocusTestType _conjugation = null!;
    [Authored] FocusTestType _kanji = null!;
    [Authored] FocusTestType _vocabulary = null!;
    [Authored] ExamMaterial _material = null!;

    FocusTestDataContainer focusTestData = null!;
    KanjiModelListDataContainer selectedKanji = null!;
    DictionaryEntryListDataContainer selectedWords = null!;

    public static int NQuestions => GameOptions.Instance.TestQuestionNumber.Value;

    protected override void OnCreated() => (focusTestData, selectedKanji, selectedWords) =
        (GetInParents<FocusTestDataContainer>()!, GetInParents<KanjiModelListDataContainer>()!, GetInParents<DictionaryEntryListDataContainer>()!);

    public LanguageTest? GenerateTest()
    {
        var type = focusTestData.TestTypeProperty.Value;
        return type == _grammar ? GenerateGrammarTest()
            : type == _conjugation ? GenerateConjugationTest()
            : type == _kanji ? GenerateKanjiTest()
            : type == _vocabulary ? GenerateVocabularyTest()
            : null;
    }

    public DictionaryEntry? GetSelectedWord() => GetInParents<WordListDataContainer>()!.SelectedWord.Value;

    public DictionaryEntry[]? GetSelectedWords() => selectedWords.List.Count == 0 ? null : [.. selectedWords.List.Select(x => _material.Words.Get(x.Key)!)];

    public char[]? GetSelectedKanjiList() => selectedKanji.KanjiList.Count == 0 ? null : [.. selectedKanji.KanjiList.Select(static x => x.KanjiEntry.Kanji)];

    FocusGrammarTest GenerateGrammarTest() => FocusTestGenerationUtils.GenerateGrammarTest(
        GetSelectedWord()!, _grammar.AllowedQuestions, NQuestions, _material);

    FocusKanjiTest GenerateKanjiTest() => FocusTestGenerationUtils.GenerateKanjiTest(
        GetSelectedKanjiList(), NQuestions, _kanji.AllowedQuestions, _material);

    FocusVocabularyTest GenerateVocabularyTest() => FocusTestGenerationUtils.GenerateVocabularyTest(
        GetSelectedWords(), NQuestions, _vocabulary.AllowedQuestions, _material);

    FocusConjugationTest GenerateConjugationTest() => FocusTestGenerationUtils.GenerateConjugationTest(
        NQuestions, _conjugation.AllowedQuestions, focusTestData.ConjugableTypeProperty.Value!, [.. focusTestData.OriginConjugationForms],
        [.. focusTestData.DestinationConjugationForms], _material);
}
