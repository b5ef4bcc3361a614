using Zentoria.Toolkit.Options;

namespace Zentoria.Exams;

public sealed class ExamOptions
{
    static readonly AppLocal<ExamOptions> _instance = new(static () => new ExamOptions());

    public static ExamOptions Instance => _instance.Value;

    /// <summary>A right answer leads on to the next question by itself.</summary>
    public readonly BoolOption SkipShowCorrectAnswerInTest = new("skipAutoSmartTest", false);
    /// <summary>An ordered sentence is judged when the player says so, not with its last block.</summary>
    public readonly BoolOption ManualValidationForSentenceBlock = new("manualValidationSentenceBlock", false);
    public readonly BoolOption FullKanaKeyboardForTest = new("fullKanaKeyboardForTests", false);
}
