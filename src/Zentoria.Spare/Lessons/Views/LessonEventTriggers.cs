using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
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

/// <summary>The page of one word is shown before its exercise.</summary>
public sealed class TriggerOnWordLessonElementStarted : BaseTrigger
{
    [Authored] string _wordKey = "";

    protected override void OnStart()
    {
        if (HasNoEffect()) return;
        LessonsEvents.Instance.OnIntroScreenDisplayed.DelayFrame(1)
            .Where(x => x.RelatedExercice?.Topic is DictionaryEntry entry && entry.Key == _wordKey).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class TriggerOnWordLessonExerciceFinished : BaseTrigger
{
    protected override void OnStart()
    {
        if (!HasNoEffect()) LessonsEvents.Instance.OnCurrentExerciceFinished.DelayFrame(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class TriggerOnWordLessonExerciceStarted : BaseTrigger
{
    protected override void OnStart()
    {
        if (!HasNoEffect()) LessonsEvents.Instance.OnExerciceStarted.DelayFrame(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class TriggerOnWordLessonStarted : BaseTrigger
{
    [Authored] WordLessonData _lesson = null!;

    protected override void OnStart()
    {
        if (!HasNoEffect()) LessonsEvents.Instance.OnIntroScreenDisplayed.Where(x => x.Lesson == _lesson).Subscribe(_ => Trigger()).AddTo(this);
    }
}
