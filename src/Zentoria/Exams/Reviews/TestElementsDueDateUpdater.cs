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

    public void UpdateDueDateOfTestedElements()
    {
        var seen = new HashSet<string>();
        foreach (var question in testData.CurrentTest.Value?.GetQuestions().OrderByDescending(static x => x.WrongAnswerCount) ?? Enumerable.Empty<TestQuestion>())
            if (question is { Topic: DictionaryEntry word, IsAlreadyAnswered: true } && seen.Add(word.Key))
                _wordsDueDate.NotifySuccess(word.Key, question.WrongAnswerCount == 0, save: false);
        _wordsDueDate.Save();
    }
}
