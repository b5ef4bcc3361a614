using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Answers;

/// <summary>The player writes how a word is read; every reading of it will do.</summary>
/// <param name="alsoRight">Readings of other words that would do as well, though the game never shows them as the answer.</param>
public sealed class OpenQuestionAnswer(IReading reading, params string[] alsoRight) : QuestionAnswer(reading.GetReadings())
{
    const float secondsPerCharacter = 4;

    public string[] AcceptedAnswers => [.. CorrectAnswers, .. alsoRight];

    public override bool IsCorrect(string? answer) => base.IsCorrect(answer) || alsoRight.Contains(answer, StringComparer.Ordinal);

    public string GetLonguestCorrectAnswer() => CorrectAnswers.MaxBy(static x => x.Length)!;

    public float GetStandardDurationSec() => secondsPerCharacter * GetLonguestCorrectAnswer().Length;
}
