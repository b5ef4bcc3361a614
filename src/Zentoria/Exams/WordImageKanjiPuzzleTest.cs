using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Questions;

namespace Zentoria.Exams;

/// <summary>Pictures, each to be matched with its kanji. One mistake ends it.</summary>
public sealed class WordImageKanjiPuzzleTest(
    IEnumerable<DictionaryEntry> testedEntries, IReadOnlyList<DictionaryEntry> allEntries, IReadOnlyDictionary<char, KanjiEntry> unlockedKanji)
    : LanguageTest(CreateQuestions(testedEntries, allEntries, unlockedKanji), retryPerQuestion: 0), IFailableTest
{
    const int numberOfAnswers = 4;
    const int attempts = 1;

    public int GetRemainingAttemptNumber() => attempts - GetWrongAnswersCount();

    public int GetTotalAttemptNumber() => attempts;

    static TestQuestion[] CreateQuestions(
        IEnumerable<DictionaryEntry> testedEntries, IReadOnlyList<DictionaryEntry> allEntries, IReadOnlyDictionary<char, KanjiEntry> unlockedKanji)
    {
        DictionaryEntry[] singleCharacters = [.. allEntries.Where(static x => x.Word.Word.Length == 1)];
        return [.. testedEntries.Select(x => new WordFromImageMultipleChoiceQuestion(numberOfAnswers, x, singleCharacters, unlockedKanji))];
    }
}
