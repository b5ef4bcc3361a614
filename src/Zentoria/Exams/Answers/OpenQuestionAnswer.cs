using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Answers;

/// <summary>The player writes how a word is read; every reading of it will do.</summary>
public sealed class OpenQuestionAnswer(IReading reading) : QuestionAnswer(reading.GetReadings())
{
    const float secondsPerCharacter = 4;

    public string GetLonguestCorrectAnswer() => CorrectAnswers.MaxBy(static x => x.Length)!;

    public float GetStandardDurationSec() => secondsPerCharacter * GetLonguestCorrectAnswer().Length;
}
