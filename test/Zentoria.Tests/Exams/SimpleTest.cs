using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Statements;

namespace Zentoria.Tests.Exams;

/// <summary>Asks for "umi" and takes five seconds.</summary>
sealed class SimpleQuestion(ITestTopic? topic = null, QuestionAnswer? answer = null) : TestQuestion(
    new TextQuestionStatement("sea", TestDescriptions.SelectWord), answer ?? new MultipleChoiceAnswer(["umi", "yama"], "umi"), topic ?? new Topic())
{
    public bool IsDisposed { get; private set; }

    public override float GetDurationSec() => 5;

    public override void Dispose() => IsDisposed = true;
}

sealed class Topic : ITestTopic;

sealed class SimpleTest(int retryPerQuestion, params TestQuestion[] questions) : LanguageTest(questions, retryPerQuestion);

sealed class TestWithLives(int lives, params TestQuestion[] questions) : LanguageTest(questions, 0), IFailableTest
{
    public int GetRemainingAttemptNumber() => lives - GetWrongAnswersCount();
}

sealed record OneKind(TestQuestionType Kind) : IJapaneseTestConfig
{
    public TestQuestionType[] AllowedQuestions => [Kind];
    public int MaxParasiteBlockInSentence => 2;
    public int RetryPerQuestion => 0;
}
