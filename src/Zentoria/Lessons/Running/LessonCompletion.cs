using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Lessons.Running;

static class LessonCompletion
{
    public static void CompleteAndTell(this LessonsSavedDataHolder savedData, LessonData lesson)
    {
        savedData.CompleteLesson(lesson, save: true);
        LessonsEvents.Instance.LessonFinished(success: true, lesson);
    }
}
