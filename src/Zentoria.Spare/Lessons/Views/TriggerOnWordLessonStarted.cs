using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Views;

public sealed class TriggerOnWordLessonStarted : BaseTrigger
{
    [Authored] WordLessonData _lesson = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) LessonsEvents.Instance.OnIntroScreenDisplayed.Where(x => x.Lesson == _lesson).Subscribe(_ => Trigger()).AddTo(this);
    }
}
