namespace Zentoria.Lessons.Running;

/// <summary>What the lesson screen shows.</summary>
public enum LessonState
{
    Started = 0,
    Exercice = 1,
    LessonExplanationPage = 3,
    NotStarted = 4,
    WordLessonPage = 5,
}

public static class LessonStateExtensions
{
    public static bool IsLessonPage(this LessonState state) => state is LessonState.LessonExplanationPage or LessonState.WordLessonPage;
}
