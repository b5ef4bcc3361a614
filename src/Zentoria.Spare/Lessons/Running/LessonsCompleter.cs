using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Running;

public sealed class LessonsCompleter : TriggerableAction
{
    [Authored] LessonData[] _lessons = [];
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    public override void Trigger(SceneObject? source) => CompleteLessons();

    /// <summary>Also when only one of them is done.</summary>
    public override bool HasNoEffect() => Array.Exists(_lessons, _lessonSavedData.IsLessonFinished);

    public void CompleteLessons()
    {
        foreach (var lesson in _lessons) _lessonSavedData.CompleteAndTell(lesson);
    }
}
