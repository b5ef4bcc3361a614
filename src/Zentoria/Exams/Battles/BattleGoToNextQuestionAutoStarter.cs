namespace Zentoria.Exams.Battles;

/// <summary>A battle stops only for mistakes.</summary>
public sealed class BattleGoToNextQuestionAutoStarter : Component, ITestGoToNextQuestionAutoSkipper
{
    public bool ShouldGoToNextQuestionAuto(bool isCorrectAnswer) => isCorrectAnswer;
}
