using Zentoria.Toolkit.Options;

namespace Zentoria.Exams;

/// <summary>Skips the verdict on right answers when the player wants that.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class TestNextQuestionAutoStarter : Component, ITestGoToNextQuestionAutoSkipper
{
    public bool ShouldGoToNextQuestionAuto(bool isCorrectAnswer) => isCorrectAnswer && GameOptions.Instance.SkipShowCorrectAnswerInTest.Value;
}
