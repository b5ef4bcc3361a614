namespace Zentoria.Exams.Answers;

/// <summary>Knows what counts as right. Texts are compared as they are: whoever collects an answer brings it into form.</summary>
public abstract class QuestionAnswer(params string[] correctAnswers)
{
    readonly string[] _correctAnswers = correctAnswers;

    public string[] CorrectAnswers => _correctAnswers;

    public string GetFirstAnswer() => _correctAnswers[0];

    public virtual bool IsCorrect(string? answer) => !string.IsNullOrEmpty(answer) && _correctAnswers.Contains(answer, StringComparer.Ordinal);

    public bool Answer(string? answer) => IsCorrect(answer);
}
