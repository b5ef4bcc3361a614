using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.World;

/// <summary>Something that is there only before, or only after a lesson.</summary>
public sealed class ObjectSpawnerRelativeToLessonCompletion : Component
{
    [Authored] SceneObject _object = null!;
    [Authored] bool _isActiveAfterCompletion = false;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _lessonData = null!;

    protected override void OnStart()
    {
        var isCompleted = _lessonSavedData.IsLessonFinished(_lessonData);
        if (!isCompleted) LessonsEvents.Instance.OnLessonFinished.Where(x => x.Success && x.Lesson == _lessonData).Take(1).Subscribe(_ => Refresh(true)).AddTo(this);
        Refresh(isCompleted);
    }

    public void Refresh(bool completed) => _object.Active = ShouldBeActive(completed);

    public bool ShouldBeActive(bool completed) => completed == _isActiveAfterCompletion;
}

/// <summary>One thing takes the place of another once the lesson is done.</summary>
public sealed class ObjectSwitcherAccordingToLessonCompletion : Component
{
    const int framesUntilSaved = 2;

    [Authored] SceneObject _notCompletedObject = null!;
    [Authored] SceneObject _completedObject = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _lessonData = null!;

    protected override void OnCreated()
    {
        var isCompleted = _lessonSavedData.IsLessonFinished(_lessonData);
        if (!isCompleted)
            LessonsEvents.Instance.OnLessonFinished.DelayFrame(framesUntilSaved).Where(x => x.Success && x.Lesson == _lessonData).Take(1).Subscribe(_ => Switch(true)).AddTo(this);
        Switch(isCompleted);
    }

    public void Switch(bool completed)
    {
        _completedObject.Active = completed;
        _notCompletedObject.Active = !completed;
    }
}
