using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>The lessons that a task asks for: those that teach its words, and grammar.</summary>
public sealed class LessonsToTake(LessonData[] lessons, LessonsSavedDataHolder saves, Func<string, string?> nameOf)
{
    readonly LessonData[] grammar = [.. lessons.Where(static x => x is not WordLessonData)];

    public static string Icon => SpriteUtils.GetSprite("Word_Page");

    public bool IsGrammarLearnt => Array.TrueForAll(grammar, saves.IsLessonFinished);

    /// <summary>Nothing when all of it is learnt.</summary>
    public string? GrammarLeft => grammar.Count(x => !saves.IsLessonFinished(x)) switch
    {
        0 => null,
        1 => GameText.Parse("Quest/GrammarLeft").ToString(),
        var left => GameText.Parse("Quest/GrammarsLeft").ToString().Replace("#VALUE", $"{left}"),
    };

    /// <summary>Says that a lesson was left in the middle, whose words do not count yet; nothing where none was.</summary>
    public string? Begun => BegunLesson is null ? null : GameText.Parse("Quest/LessonBegun").ToString();

    public string? BegunHint => BegunLesson is { } begun ? GameText.Parse("Quest/LessonGoesOn").ToString().Replace("#LESSON", begun.Title) : null;

    public string Progress
    {
        get
        {
            var taken = $"{lessons.Count(saves.IsLessonFinished)}/{lessons.Length}";
            var count = lessons.Length > 1 ? GameText.Parse("Quest/Lessons").ToString().Replace("#VALUE", taken) : null;
            var notes = string.Join(", ", new[] { count, Begun }.OfType<string>());
            return notes == "" ? Icon : $"{Icon} ({notes})";
        }
    }

    public bool AreAllTaken => Array.TrueForAll(lessons, saves.IsLessonFinished);

    /// <summary>Names the grammar to ask for, and who teaches it: the task itself only speaks of words.</summary>
    public string NextGrammar => Array.Find(grammar, x => !saves.IsLessonFinished(x)) is { } next
        ? GameText.Parse("Quest/AskForGrammar").GetIGameText()!.Replace("#LESSON", next.Title.ToString()).Replace("#VALUE", TeacherOf(next)) : "";

    /// <summary>Words are taught in their order, and before the grammar that uses them.</summary>
    public LessonData? Next => BegunLesson ?? lessons.Except(grammar).Concat(grammar).FirstOrDefault(x => !saves.IsLessonFinished(x));

    public string? NextTeacher => Next is { } next ? TeacherOf(next) : null;

    LessonData? BegunLesson => Array.Find(lessons, x => saves.GetNotCompletedLesson(x.Key) is { NStepFinished: > 0 });

    string? TeacherOf(LessonData lesson) => nameOf(Path.GetFileName(lesson.TeacherPath));
}
