using Zentoria.Dictionary.Curriculum;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.Running;

/// <summary>Lets talks, and whatever else the story is made of, begin lessons: <c>lesson p1g1</c>.</summary>
public sealed class TalkLessons : Component
{
    [Authored] LessonDataList _lessons = null!;
    [Authored] LessonAdvice _advice = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("lesson", key =>
    {
        var lesson = LessonCalled(key);
        _advice.Before(lesson, () => LessonManager.Instance?.StartLesson(lesson, allowSkip: true));
    });

    LessonData LessonCalled(string key) =>
        _lessons.GetLesson(key) ?? throw new ArgumentException($"A talk begins the lesson {key}, which does not exist. {_lessons.Name} lists those that do.");
}
