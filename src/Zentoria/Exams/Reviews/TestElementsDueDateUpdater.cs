using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;

namespace Zentoria.Exams.Reviews;

/// <summary>Makes a finished test a review of each word it asked. A word counts as known only when no question about it went wrong.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class TestElementsDueDateUpdater : Component
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;

    TestDataContainer testData = null!;

    /// <summary>The last moment in which an answer still counts.</summary>
    public Observable<Unit> JourneyEnds => _wordsDueDate.OnDataUnload;

    protected override void OnCreated() => testData = Get<TestDataContainer>()!;

    /// <summary>Nothing of a review is lost, even if the computer dies in the middle of it.</summary>
    protected override void OnStart() => testData.LastAnswer.Changes.Subscribe(answer =>
    {
        if (answer is { Topic: DictionaryEntry word } && testData.CurrentTest.Value is SmartTest) _wordsDueDate.NoteAnswer(word.Key, answer.IsCorrect);
    }).AddTo(this);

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
