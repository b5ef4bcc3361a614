using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.World;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.World.Maps;

namespace Zentoria.Checks;

/// <summary>
/// The part of <see cref="ContentCheck"/> about the tasks of the story, one after the other: whoever has the next part, in whatever house of the place, can be
/// pointed to, and nobody before them. A game has to run.
/// </summary>
public sealed class TaskCheck(ContentLibrary content)
{
    readonly QuestBook book = content.Get<QuestBook>("quests/book");
    readonly TaskExceptions exceptions = content.Get<TaskExceptions>("quests/exceptions");
    readonly QuestSaveDataHolder saved = content.Get<QuestSaveDataHolder>("saves/quests");
    readonly LessonsSavedDataHolder lessons = content.Get<LessonsSavedDataHolder>("saves/lessons");
    readonly TaskGoals goals = new(content.Get<TalkBook>("talks"));

    public IEnumerable<string> FindProblems()
    {
        foreach (var quest in book.Quests.Where(static x => !x.IsOptional))
            foreach (var task in quest.GetObjectives())
            {
                var place = book.PlanOf(task)!.Place;
                if (Enum.GetValues<TaskGoalKind>().All(kind => Find(kind, task).Length == 0) && !exceptions.SearchedFor.Contains(task.Key))
                    yield return $"content/talks/quests.tsv: nobody and nothing in '{place}' leads on from '{task.Key}'. Correct its 'Place' or 'EndsWhen', "
                        + $"or let a talk of content/talks/{place}.talk end it. What one has to search for is listed in content/assets/quests.xml.";
                if (Find(TaskGoalKind.Now, task).Length == 0 && Find(TaskGoalKind.Later, task).Length > 0 && !exceptions.WaitingForThemselves.Contains(task.Key))
                    yield return $"content/talks/{place}.talk: whoever leads on from '{task.Key}' says something else when its turn comes. "
                        + "Look at the conditions before their lines.";
                foreach (var problem in TakeLessons(task)) yield return problem;
                saved.CompleteObjective(quest, task, autoSwitchToQuest: true);
                StoryConditions.Instance.NotifyChange();
            }
    }

    IEnumerable<string> TakeLessons(QuestObjective task)
    {
        var awaited = book.PlanOf(task)!.EndsWhen.Where(static x => x[0] == "lesson").Select(x => content.Get<LessonData>("lessons/" + x[1]));
        foreach (var lesson in awaited.OrderBy(static x => x is not WordLessonData))
        {
            var teacher = Path.GetFileName(lesson.TeacherPath);
            foreach (var other in Find(TaskGoalKind.Now, task).Select(static x => x.Person).OfType<string>())
                if (other != teacher && !exceptions.TeachingToo.Contains(other))
                    yield return $"content/talks/quests.tsv: the arrow leads to '{other}' for the lesson '{lesson.Key}', which '{teacher}' gives.";
            lessons.CompleteLesson(lesson, save: false);
        }
    }

    TaskGoal[] Find(TaskGoalKind kind, QuestObjective task) =>
        [.. WorldSystem.Instance.Maps.Names.SelectMany(x => goals.Find(kind, book.NextStepOf(task, saved), x))];
}

/// <summary>What <see cref="TaskCheck"/> takes as it is.</summary>
public sealed class TaskExceptions : DataAsset
{
    [Authored] string[] _searchedFor = [];
    [Authored] string[] _waitingForThemselves = [];
    [Authored] string[] _teachingToo = [];

    public IReadOnlyList<string> SearchedFor => _searchedFor;
    public IReadOnlyList<string> WaitingForThemselves => _waitingForThemselves;
    public IReadOnlyList<string> TeachingToo => _teachingToo;
}
