using Zentoria.Save.Holders;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Which lessons the player has completed, in that order, and how far they have come in the others.</summary>
public sealed class LessonsSavedDataHolder : JsonBasedSaveData<SerializableLessonsSavedData>
{
    [Authored] LessonDataList _gameLessons = null!;

    // A set that never loses a key keeps them in order.
    readonly HashSet<string> completedLessons = [];
    readonly OrderedDictionary<string, LessonSavedData> runningLessons = [];
    readonly Subject<LessonData> lessonCompleted = new();

    public Observable<LessonData> LessonCompletedObservable => lessonCompleted;

    public bool IsLessonFinished(string key) => completedLessons.Contains(key);

    public bool IsLessonFinished(LessonData lesson) => IsLessonFinished(lesson.Key);

    public bool IsLessonStarted(string key) => runningLessons.ContainsKey(key) || IsLessonFinished(key);

    public bool IsLessonStarted(LessonData lesson) => IsLessonStarted(lesson.Key);

    public LessonSavedData? GetNotCompletedLesson(string key) => runningLessons.GetValueOrDefault(key);

    /// <summary>The share that is done, from 0 to 1.</summary>
    public float GetLessonProgress(LessonData lesson) =>
        IsLessonFinished(lesson) ? 1 : GetNotCompletedLesson(lesson.Key)?.GetProgressPrc() ?? 0;

    /// <summary>The completed lessons, the latest first. A lesson that the game no longer has leaves an empty place.</summary>
    public LessonData?[] GetLessonsFinished() => [.. completedLessons.Reverse().Select(_gameLessons.GetLesson)];

    public WordLessonData[] GetWordLessonsFinished() => [.. GetLessonsFinished().OfType<WordLessonData>()];

    public void CompleteLesson(LessonData lesson, bool save)
    {
        if (!completedLessons.Add(lesson.Key)) return;
        runningLessons.Remove(lesson.Key);
        lessonCompleted.OnNext(lesson);
        if (save) Save();
    }

    /// <summary>How a lesson ended.</summary>
    public void SaveLessonProgress(LessonData lesson, int finished, int count)
    {
        if (finished >= count) CompleteLesson(lesson, save: true);
        else SaveStep(lesson, finished, count);
    }

    /// <summary>How far a running lesson is. It is not completed before its end, not even by its last step.</summary>
    public void SaveStep(LessonData lesson, int finished, int count)
    {
        if (IsLessonFinished(lesson)) return;
        runningLessons[lesson.Key] = new LessonSavedData(lesson.Key, finished, count);
        Save();
    }

    protected override void ClearContent()
    {
        completedLessons.Clear();
        runningLessons.Clear();
    }

    protected override void Load(SerializableLessonsSavedData record)
    {
        foreach (var running in record.R ?? []) runningLessons[running.K ?? ""] = LessonSavedData.FromSerializedData(running);
        completedLessons.UnionWith(record.C ?? []);
    }

    protected override SerializableLessonsSavedData ToSerializableData() =>
        new() { C = [.. completedLessons], R = [.. runningLessons.Values.Select(static x => x.ToSerializable())] };
}
