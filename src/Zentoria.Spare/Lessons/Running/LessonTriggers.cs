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

/// <summary>Counts a lesson as done, say one that is played in the world.</summary>
public sealed class LessonCompleter : TriggerableAction
{
    [Authored] LessonData _lessonData = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    public override void Trigger(SceneObject? source) => CompleteLesson();

    public override bool HasNoEffect() => _lessonSavedData.IsLessonFinished(_lessonData);

    public void CompleteLesson() => _lessonSavedData.CompleteAndTell(_lessonData);
}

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
