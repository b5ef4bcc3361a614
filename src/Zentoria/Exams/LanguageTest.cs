using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams;

/// <summary>A test that ends early when no attempt is left.</summary>
public interface IFailableTest
{
    int GetRemainingAttemptNumber();
}

/// <summary>Questions that are asked until each is finished: answered rightly, or wrongly more often than it may be retried.</summary>
public abstract class LanguageTest(TestQuestion[] questions, int retryPerQuestion) : IDisposable
{
    public readonly int TotalQuestions = questions.Length;

    readonly TestQuestion[] testQuestions = questions;
    readonly int retryPerQuestion = retryPerQuestion;
    TestQuestion? currentQuestion;

    /// <summary>In game time.</summary>
    public double TestStartTime { get; private set; }
    public double TestFinishTime { get; private set; }
    public bool IsFinished { get; private set; }

    public void StartTest() => TestStartTime = App.Current.Time.Time;

    public void FinishTest()
    {
        TestFinishTime = App.Current.Time.Time;
        IsFinished = true;
    }

    public TestQuestion? NextQuestion() => currentQuestion = AreAllQuestionsAnswered() ? null : GetNextQuestion();

    /// <summary>Any open question, the same one twice in a row only when it is the last.</summary>
    public virtual TestQuestion? GetNextQuestion() =>
        testQuestions.Where(x => x != currentQuestion && !IsQuestionFinished(x)).PickOneRandomElement() ?? currentQuestion;

    public virtual bool AnswerCurrentQuestion(string? answer) => currentQuestion?.AnswerQuestion(answer) ?? false;

    public bool IsQuestionFinished(TestQuestion question) => question.CorrectAnswerCount > 0 || question.WrongAnswerCount > this.retryPerQuestion;

    public bool AreAllQuestionsAnswered() => Array.TrueForAll(testQuestions, IsQuestionFinished);

    public int GetWrongAnswersCount() => testQuestions.Sum(static x => x.WrongAnswerCount);

    public virtual int GetUniqueQuestionFinishedCount() => testQuestions.Count(IsQuestionFinished);

    /// <summary>How long the player is expected to need for all questions.</summary>
    public virtual float GetDurationSeconds() => testQuestions.Sum(static x => x.GetDurationSec());

    public TestQuestion[] GetQuestions() => testQuestions;

    public TestQuestion? GetQuestion(int index) => testQuestions.ElementAtOrDefault(index);

    public virtual void Dispose() => testQuestions.ForEach(static x => x.Dispose());

    public override string ToString() => $"{GetType().Name} ({TotalQuestions})";
}
