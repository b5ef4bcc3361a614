using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.World;

/// <summary>Something that is there only before, or only after a lesson.</summary>
public sealed class ObjectSpawnerRelativeToLessonCompletion : CompletionFollower
{
    [Authored] SceneObject _object = null!;
    [Authored] bool _isActiveAfterCompletion = false;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _lessonData = null!;

    protected override bool IsCompleted => _lessonSavedData.IsLessonFinished(_lessonData);

    protected override Observable<Unit> Completion => _lessonData.Success();

    protected override void Switch(bool isCompleted) => _object.Active = isCompleted == _isActiveAfterCompletion;
}

/// <summary>One thing takes the place of another once the lesson is done.</summary>
public sealed class ObjectSwitcherAccordingToLessonCompletion : CompletionSwitcher
{
    const int framesUntilSaved = 2;

    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _lessonData = null!;

    protected override bool IsCompleted => _lessonSavedData.IsLessonFinished(_lessonData);

    protected override Observable<Unit> Completion => _lessonData.Success().DelayFrame(framesUntilSaved);
}

static class LessonEndings
{
    public static Observable<Unit> Success(this LessonData lesson) =>
        LessonsEvents.Instance.OnLessonFinished.Where(x => x.Success && x.Lesson == lesson).AsUnitObservable();
}
