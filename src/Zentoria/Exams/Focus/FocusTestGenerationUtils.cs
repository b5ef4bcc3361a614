using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Focus;

public static class FocusTestGenerationUtils
{
    /// <param name="words">None for words by chance; chosen ones are all asked.</param>
    public static FocusVocabularyTest GenerateVocabularyTest(
        DictionaryEntry[]? words, int nQuestions, TestQuestionType[] allowedQuestions, ExamMaterial material)
    {
        var config = new FocusVocabularyTestConfig(allowedQuestions, nQuestions, words);
        var vocabulary = material.Discoveries.GetVocabularyWords();
        return new FocusVocabularyTest(config, JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(
            config, words is null or [] ? vocabulary.PickNRandomElements(nQuestions) : words, material.GetKnown() with { Words = vocabulary }));
    }

    public static FocusGrammarTest GenerateGrammarTest(
        DictionaryEntry word, TestQuestionType[] allowedQuestions, int nQuestions, ExamMaterial material)
    {
        var config = new FocusGrammarTestConfig(allowedQuestions, nQuestions);
        return new FocusGrammarTest(config, word, JapaneseTestGenerationUtils.GenerateUniqueEntryQuestions(config, word, nQuestions, material.GetKnown()));
    }

    public static FocusKanjiTest GenerateKanjiTest(
        char[]? kanjiToTest, int maxQuestions, TestQuestionType[] allowedQuestions, ExamMaterial material)
    {
        var config = new FocusKanjiTestConfig(allowedQuestions, maxQuestions, kanjiToTest);
        var known = material.GetKnown();
        char[] kanji = kanjiToTest is null or [] ? [.. known.Kanji.Keys.ToArray().PickNRandomElements(maxQuestions)] : kanjiToTest;
        return new FocusKanjiTest(config,
            JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(config, GetWordsForKanjiTest(kanji, known.Words, maxQuestions), known));
    }

    public static FocusConjugationTest GenerateConjugationTest(
        int nQuestions, TestQuestionType[] allowedQuestions, ConjugableEntryType conjugableType, UnlockableConjugationForm[] originForms,
        UnlockableConjugationForm[] destinationForms,
        ExamMaterial material)
    {
        var config = new FocusConjugationTestConfig(allowedQuestions, nQuestions, conjugableType, originForms, destinationForms);
        var questions = JapaneseTestGenerationUtils.GenerateConjugationOnlyTest(
            material.Discoveries.GetConjugableWordsFromTypeAndForms(conjugableType, originForms, destinationForms), nQuestions, originForms, destinationForms,
            material.Forms.GetUnlockedFormsForType(conjugableType, onlyElligibleForTest: false));
        return new FocusConjugationTest(config, questions ?? []);
    }

    /// <summary>A word for each kanji as far as there is one, then others with these kanji until the test is long enough.</summary>
    public static DictionaryEntry[] GetWordsForKanjiTest(char[] kanjiToTest, IEnumerable<DictionaryEntry> candidates, int nQuestions)
    {
        var left = candidates.Where(x => !x.IsNotInLesson && x.Word.HasKanji && x.Word.Word.AsSpan().ContainsAny(kanjiToTest)).ToList();
        var wanted = Math.Min(Math.Max(nQuestions, kanjiToTest.Length), left.Count);
        var chosen = new List<DictionaryEntry>(wanted);
        foreach (var kanji in kanjiToTest)
        {
            if (left.Where(x => x.Word.Word.Contains(kanji)).PickOneRandomElement() is not { } word) continue;
            chosen.Add(word);
            left.Remove(word);
        }
        left.Shuffle();
        return [.. chosen, .. left.Take(wanted - chosen.Count)];
    }
}
