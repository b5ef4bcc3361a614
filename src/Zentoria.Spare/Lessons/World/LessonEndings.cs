using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.World;

static class LessonEndings
{
    public static Observable<Unit> Success(this LessonData lesson) =>
        LessonsEvents.Instance.OnLessonFinished.Where(x => x.Success && x.Lesson == lesson).AsUnitObservable();
}
