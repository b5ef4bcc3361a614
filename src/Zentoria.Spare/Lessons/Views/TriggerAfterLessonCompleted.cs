using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Views;

// What happens in a lesson sets off the actions beside these.

public sealed class TriggerAfterLessonCompleted : BaseTrigger
{
    [Authored] LessonData _lesson = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] bool _triggerOnlyFirstTimeLessonIsFinished = true;
    [Authored] bool _dontListenToLessonCompletion = false;

    protected override void OnStart()
    {
        var isFinished = _lessonSavedData.IsLessonFinished(_lesson);
        if (isFinished && _triggerOnStartIfCompleted) Trigger();
        else if (!_dontListenToLessonCompletion && !(isFinished && _triggerOnlyFirstTimeLessonIsFinished))
            LessonsEvents.Instance.OnLessonFinished.Where(x => x.Success && x.Lesson == _lesson).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
