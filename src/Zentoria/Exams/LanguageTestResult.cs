using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Exams;

/// <summary>How a test went.</summary>
public sealed class LanguageTestResult
{
    readonly Dictionary<ITestTopic, int> wrongAnswers = [];

    public LanguageTestResult(LanguageTest test)
    {
        Test = test;
        TotalQuestions = test.TotalQuestions;
        var topics = new List<ITestTopic>();
        foreach (var question in test.GetQuestions())
        {
            AnsweredQuestions += question.TotalAnswerCount;
            CorrectAnswersCount += question.CorrectAnswerCount;
            wrongAnswers[question.Topic] = wrongAnswers.GetValueOrDefault(question.Topic) + question.WrongAnswerCount;
            if (question.IsAlreadyAnswered && !topics.Contains(question.Topic)) topics.Add(question.Topic);
        }
        AnsweredTopics = [.. topics];
    }

    public LanguageTest Test { get; }
    public int TotalQuestions { get; }
    /// <summary>Answers, not questions: a question may be asked several times.</summary>
    public int AnsweredQuestions { get; }
    public int CorrectAnswersCount { get; }
    public ITestTopic[] AnsweredTopics { get; }
    /// <summary>The same for a list: what went wrong stands first, where it is seen without scrolling.</summary>
    public ITestTopic[] MistakesFirst => [.. AnsweredTopics.OrderByDescending(MadeMistakeOn)];

    public bool MadeMistakeOn(ITestTopic topic) => wrongAnswers.GetValueOrDefault(topic) > 0;

    /// <summary>What the player answered instead of the right answer.</summary>
    public string? MistakenFor(ITestTopic topic) => Test.GetQuestions().LastOrDefault(x => x.Topic == topic && x.WrongAnswer is not null)?.WrongAnswer;
}
