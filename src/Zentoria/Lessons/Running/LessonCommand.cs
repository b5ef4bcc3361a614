using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Console;

namespace Zentoria.Lessons.Running;

/// <summary>Starts a lesson, or counts it as done with all that it brings.</summary>
public sealed class LessonCommand : ConsoleCommand
{
    const string unlockArg = "unlock";
    const string all = "all";

    [Authored] LessonDataList _lessonList = null!;
    [Authored] LessonsSavedDataHolder _savedLessons = null!;

    public override string Help =>
        "Start a lesson.\n" +
        $"To start a lesson: {CommandWord} lessonName\n" +
        $"To unlock a lesson: {CommandWord} {unlockArg} lessonName\n" +
        $"To unlock all the lessons: {CommandWord} {unlockArg} {all}\n" +
        $"To check the list of the lesson names: {CommandWord} {ListArg}.\n";

    public override int Process(string[] args) => args switch
    {
        [] or [unlockArg] => ConsoleResult.MissingArgument,
        [ListArg, ..] => ShowList("List of lessons:", _lessonList.Value.Select(NameOf)),
        [unlockArg, all, ..] => Unlock(_lessonList.Value),
        [unlockArg, var name, ..] => Find(name) is { } lesson ? Unlock(lesson) : ConsoleResult.BadArgument,
        [var name, ..] => Start(Find(name)),
    };

    static string NameOf(LessonData lesson) => Path.GetFileName(lesson.Name);

    LessonData? Find(string name) => Array.Find(_lessonList.Value, x => NameOf(x) == name);

    int Unlock(params LessonData[] lessons)
    {
        foreach (var lesson in lessons) _savedLessons.CompleteAndTell(lesson);
        return ConsoleResult.Done;
    }

    static int Start(LessonData? lesson)
    {
        if (lesson is null || LessonManager.Instance is not { } manager) return ConsoleResult.BadArgument;
        manager.StartLesson(lesson, allowSkip: false);
        return ConsoleResult.Done;
    }
}
