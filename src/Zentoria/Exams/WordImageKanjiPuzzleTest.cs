using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;

namespace Zentoria.Exams;

/// <summary>Pictures, each to be matched with its kanji. One mistake ends it.</summary>
public sealed class WordImageKanjiPuzzleTest(IEnumerable<DictionaryEntry> testedEntries, TestMaterial material)
    : LanguageTest(CreateQuestions(testedEntries, material), retryPerQuestion: 0), IFailableTest
{
    const int numberOfAnswers = 4;
    const int attempts = 1;

    public int GetRemainingAttemptNumber() => attempts - GetWrongAnswersCount();

    public int GetTotalAttemptNumber() => attempts;

    static TestQuestion[] CreateQuestions(IEnumerable<DictionaryEntry> testedEntries, TestMaterial material)
    {
        var singleCharacters = material with { Words = [.. material.Words.Where(static x => x.Word.Word.Length == 1)] };
        return [.. testedEntries.Select(x => new WordFromImageMultipleChoiceQuestion(numberOfAnswers, x, singleCharacters))];
    }
}
