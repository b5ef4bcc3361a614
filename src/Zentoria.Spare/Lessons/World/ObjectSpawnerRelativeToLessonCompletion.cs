using Zentoria.Dictionary.Curriculum;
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
