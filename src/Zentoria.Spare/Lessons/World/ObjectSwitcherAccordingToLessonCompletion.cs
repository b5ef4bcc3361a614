using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.World;

/// <summary>One thing takes the place of another once the lesson is done.</summary>
public sealed class ObjectSwitcherAccordingToLessonCompletion : CompletionSwitcher
{
    const int framesUntilSaved = 2;

    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    [Authored] LessonData _lessonData = null!;

    protected override bool IsCompleted => _lessonSavedData.IsLessonFinished(_lessonData);

    protected override Observable<Unit> Completion => _lessonData.Success().DelayFrame(framesUntilSaved);
}
