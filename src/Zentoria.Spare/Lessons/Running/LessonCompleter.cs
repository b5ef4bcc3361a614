using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Running;

/// <summary>Counts a lesson as done, say one that is played in the world.</summary>
public sealed class LessonCompleter : TriggerableAction
{
    [Authored] LessonData _lessonData = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    public override void Trigger(SceneObject? source) => CompleteLesson();

    public override bool HasNoEffect() => _lessonSavedData.IsLessonFinished(_lessonData);

    public void CompleteLesson() => _lessonSavedData.CompleteAndTell(_lessonData);
}
