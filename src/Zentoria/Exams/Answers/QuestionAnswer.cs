namespace Zentoria.Exams.Answers;

/// <summary>Knows what counts as right. Texts are compared as they are: whoever collects an answer brings it into form.</summary>
public abstract class QuestionAnswer(params string[] correctAnswers)
{
    readonly string[] correctAnswers = correctAnswers;

    public string[] CorrectAnswers => this.correctAnswers;

    public string GetFirstAnswer() => this.correctAnswers[0];

    public virtual bool IsCorrect(string? answer) => !string.IsNullOrEmpty(answer) && this.correctAnswers.Contains(answer, StringComparer.Ordinal);

    public bool Answer(string? answer) => IsCorrect(answer);
}
