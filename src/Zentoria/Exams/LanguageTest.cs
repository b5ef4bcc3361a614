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

    readonly TestQuestion[] _testQuestions = questions;
    readonly int _retryPerQuestion = retryPerQuestion;
    TestQuestion? _currentQuestion;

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

    public TestQuestion? NextQuestion() => _currentQuestion = AreAllQuestionsAnswered() ? null : GetNextQuestion();

    /// <summary>Any open question, the same one twice in a row only when it is the last.</summary>
    public virtual TestQuestion? GetNextQuestion() =>
        _testQuestions.Where(x => x != _currentQuestion && !IsQuestionFinished(x)).PickOneRandomElement() ?? _currentQuestion;

    public bool AnswerCurrentQuestion(string? answer) => _currentQuestion?.AnswerQuestion(answer) ?? false;

    public bool IsQuestionFinished(TestQuestion question) => question.CorrectAnswerCount > 0 || question.WrongAnswerCount > _retryPerQuestion;

    public bool AreAllQuestionsAnswered() => Array.TrueForAll(_testQuestions, IsQuestionFinished);

    public int GetWrongAnswersCount() => _testQuestions.Sum(static x => x.WrongAnswerCount);

    public virtual int GetUniqueQuestionFinishedCount() => _testQuestions.Count(IsQuestionFinished);

    /// <summary>How long the player is expected to need for all questions.</summary>
    public virtual float GetDurationSeconds() => _testQuestions.Sum(static x => x.GetDurationSec());

    public TestQuestion[] GetQuestions() => _testQuestions;

    public TestQuestion? GetQuestion(int index) => _testQuestions.ElementAtOrDefault(index);

    public virtual void Dispose() => _testQuestions.ForEach(static x => x.Dispose());

    public override string ToString() => $"{GetType().Name} ({TotalQuestions})";
}
