using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Running;

/// <summary>Starts a lesson that the player has not finished yet.</summary>
public sealed class LessonStarter : TriggerableAction
{
    [Authored] LessonData _minigameData = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    public override void Trigger(SceneObject? source)
    {
        if (!IsLessonFinished()) StartLesson();
    }

    public override bool HasNoEffect() => IsLessonFinished();

    public void StartLesson() => LessonManager.Instance?.StartLesson(_minigameData, allowSkip: true);

    public bool IsLessonFinished() => _lessonSavedData.IsLessonFinished(_minigameData);

    public bool IsLessonStarted() => _lessonSavedData.IsLessonStarted(_minigameData);

    public LessonData GetLessonData() => _minigameData;
}
