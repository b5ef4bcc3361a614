using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;

namespace Zentoria.Lessons.Running;

/// <summary>Starts any lesson: on its screen, in a scene of its own, or not at all for a player who skips them.</summary>
[Requires(typeof(LessonDataContainer))]
[Requires(typeof(LessonReactiveDataContainer))]
public sealed class LessonManager : Singleton<LessonManager>
{
    const double secondsBeforeSkippedLessonIsDone = 0.35;

    [Authored] UIScreen _lessonScreen = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    readonly SerialDisposable screenStateDisposable = new();
    LessonDataContainer? data;
    LessonReactiveDataContainer? lessonReactiveData;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        data = Get<LessonDataContainer>();
        lessonReactiveData = Get<LessonReactiveDataContainer>();
        screenStateDisposable.AddTo(this);
        return true;
    }

    /// <param name="allowSkip">Whoever opens a lesson in the book wants to see it.</param>
    public void StartLesson(LessonData lesson, bool allowSkip)
    {
        if (lesson is SceneRelatedLessonData) StoryStarts.Instance.Start(["play", lesson.Key]);
        else if (allowSkip && GameOptions.Instance.SkipLessons.Value) SkipLesson(lesson);
        else StartOnScreen(lesson);
    }

    void SkipLesson(LessonData lesson) => Later.Seconds(secondsBeforeSkippedLessonIsDone, () =>
    {
        _lessonSavedData.CompleteLesson(lesson, save: true);
        data!.AutoCompleteLesson(lesson);
    });

    void StartOnScreen(LessonData lesson)
    {
        if (!data!.InitLesson(lesson, _lessonScreen)) return;
        lessonReactiveData!.SetValue(lesson);
        screenStateDisposable.Disposable = _lessonScreen.IsInStack.Where(static x => !x).Take(1).Subscribe(_ => data.FinishLesson());
    }
}
