using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Statements;

namespace Zentoria.Exams;

/// <summary>One question of a test, and how it went so far.</summary>
public abstract class TestQuestion(IQuestion statement, QuestionAnswer answer, ITestTopic topic) : IDisposable
{
    readonly Subject<bool> onQuestionAnswered = new();
    int wrongCount;
    int correctCount;

    public IQuestion Statement { get; } = statement;
    public QuestionAnswer Answer { get; } = answer;
    public ITestTopic Topic { get; } = topic;

    /// <summary>Whether each answer was right, told while the counts still stand as before it.</summary>
    public Observable<bool> OnQuestionAnswered => onQuestionAnswered;
    public int WrongAnswerCount => wrongCount;
    public int CorrectAnswerCount => correctCount;
    public int TotalAnswerCount => wrongCount + correctCount;
    public bool IsAlreadyAnswered => TotalAnswerCount > 0;

    /// <summary>The latest; nothing when none was wrong.</summary>
    public string? WrongAnswer { get; private set; }

    /// <summary>How long the player is expected to need.</summary>
    public abstract float GetDurationSec();

    public bool AnswerQuestion(string? answer)
    {
        var isCorrect = Answer.IsCorrect(answer);
        onQuestionAnswered.OnNext(isCorrect);
        if (isCorrect)
        {
            correctCount++;
        }
        else
        {
            wrongCount++;
            WrongAnswer = answer;
        }
        return isCorrect;
    }

    /// <summary>Lets the sounds of its words and sentences go.</summary>
    public abstract void Dispose();
}
