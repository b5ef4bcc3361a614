using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;
using Zentoria.Save.Manager;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.World;

/// <summary>
/// Lessons that are small scenes of their place: the scene has the name of the lesson. Whoever takes one elsewhere is brought
/// there and back.
/// </summary>
public sealed class SceneLessons : Component
{
    static readonly AppLocal<Visit> visit = new(static () => new Visit());

    [Authored] LessonDataList _lessons = null!;
    [Authored] LessonsSavedDataHolder _saved = null!;

    string Here => Object.Scene!.Path;

    protected override void OnStart()
    {
        StoryStarts.Instance.StartWith("play", key => Begin(LessonCalled(key)!));
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Subscribe(x =>
        {
            if (LessonCalled(x.Sequence.Object.Name) is { } lesson) End(lesson, x.Canceled);
        }).AddTo(this);
        SaveManager.Instance!.OnSlotClosed.Subscribe(static _ => visit.Value.Lesson = null).AddTo(this);
        if (visit.Value.Lesson is not { } awaited) return;
        if (awaited.ScenePath == Here) Begin(awaited);
        // The player went elsewhere instead.
        else visit.Value.Lesson = null;
    }

    void Begin(SceneRelatedLessonData lesson)
    {
        if (lesson.ScenePath == Here)
        {
            StoryStarts.Instance.Start(["scene", lesson.Key]);
            return;
        }
        visit.Value.Lesson = lesson;
        StoryStarts.Instance.Start(["visit", lesson.ScenePath]);
    }

    void End(SceneRelatedLessonData lesson, bool isCanceled)
    {
        if (!isCanceled) _saved.CompleteAndTell(lesson);
        if (visit.Value.Lesson != lesson) return;
        visit.Value.Lesson = null;
        // Nobody returns from a scene that ends with its place.
        Later.Frames(1, static () => StoryStarts.Instance.Start(["return"])).AddTo(this);
    }

    SceneRelatedLessonData? LessonCalled(string key) => _lessons.GetLesson(key) as SceneRelatedLessonData;

    /// <summary>The lesson for which the player has come from elsewhere.</summary>
    sealed class Visit
    {
        public SceneRelatedLessonData? Lesson;
    }
}
