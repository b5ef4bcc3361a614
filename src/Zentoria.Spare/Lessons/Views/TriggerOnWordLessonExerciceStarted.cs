using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Views;

public sealed class TriggerOnWordLessonExerciceStarted : BaseTrigger
{
    protected override void OnStart()
    {
        if (!HasNoEffect()) LessonsEvents.Instance.OnExerciceStarted.DelayFrame(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
