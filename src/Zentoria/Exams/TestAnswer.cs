using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Exams;

/// <param name="Answer">As the player gave it; empty when they did not know.</param>
/// <param name="DisplayResult">The verdict stays until the player goes on.</param>
public sealed record TestAnswer(bool IsCorrect, string Answer, bool DisplayResult, bool DisplayNextButton, ITestTopic Topic);
