using System.Globalization;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Running;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.World;

/// <summary>
/// Lessons that are small scenes of their place: the scene has the name of the lesson. Whoever takes one elsewhere is brought
/// there and back.
/// </summary>
public sealed class SceneLessons : Component
{
    static readonly AppLocal<Journey> journey = new(static () => new Journey());

    [Authored] LessonDataList _lessons = null!;
    [Authored] LessonsSavedDataHolder _saved = null!;

    string Here => Object.Scene!.Path;

    protected override void OnStart()
    {
        StoryStarts.Instance.StartWith("play", key => Begin(LessonCalled(key)!));
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(static x => !x.Canceled).Subscribe(x =>
        {
            if (LessonCalled(x.Sequence.Object.Name) is { } lesson) Complete(lesson);
        }).AddTo(this);
        if (journey.Value.Lesson is { } awaited && awaited.ScenePath == Here) Begin(awaited);
    }

    void Begin(SceneRelatedLessonData lesson)
    {
        if (lesson.ScenePath == Here)
        {
            StoryStarts.Instance.Start(["scene", lesson.Key]);
            return;
        }
        var place = App.Current.Scenes.FindByTag("Player")!.Transform.Position;
        (journey.Value.Lesson, journey.Value.From) = (lesson, string.Create(CultureInfo.InvariantCulture, $"{Here} {place.X} {place.Y}"));
        StoryStarts.Instance.Start(["go", lesson.ScenePath]);
    }

    void Complete(SceneRelatedLessonData lesson)
    {
        _saved.CompleteAndTell(lesson);
        if (journey.Value.Lesson != lesson) return;
        journey.Value.Lesson = null;
        StoryStarts.Instance.Start(["go", .. journey.Value.From.Split(' ')]);
    }

    SceneRelatedLessonData? LessonCalled(string key) => _lessons.GetLesson(key) as SceneRelatedLessonData;

    sealed class Journey
    {
        public SceneRelatedLessonData? Lesson;
        public string From = "";
    }
}
