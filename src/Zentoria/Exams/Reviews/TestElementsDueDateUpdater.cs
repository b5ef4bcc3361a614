using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;

namespace Zentoria.Exams.Reviews;

/// <summary>Makes a finished test a review of each word it asked. A word counts as known only when no question about it went wrong.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class TestElementsDueDateUpdater : Component
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;

    TestDataContainer testData = null!;

    protected override void OnCreated() => testData = Get<TestDataContainer>()!;

    public void UpdateDueDateOfTestedElements() => Review(testData.CurrentTest.Value?.GetQuestions() ?? [], _wordsDueDate);

    public static void Review(IEnumerable<TestQuestion> questions, LearningWordsSaveDataHolder wordsDueDate)
    {
        var seen = new HashSet<string>();
        foreach (var question in questions.OrderByDescending(static x => x.WrongAnswerCount))
            if (question is { Topic: DictionaryEntry word, IsAlreadyAnswered: true } && seen.Add(word.Key))
                wordsDueDate.NotifySuccess(word.Key, question.WrongAnswerCount == 0, save: false);
        wordsDueDate.Save();
    }
}
