using Zentoria.Save.Holders;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Which lessons the player has completed, in the order in which he did, and how far the others have come.</summary>
public sealed class LessonsSavedDataHolder : JsonBasedSaveData<SerializableLessonsSavedData>
{
    [Authored] LessonDataList _gameLessons = null!;

    // A set that never loses a key keeps them in order.
    readonly HashSet<string> _completedLessons = [];
    readonly OrderedDictionary<string, LessonSavedData> _runningLessons = [];
    readonly Subject<LessonData> _lessonCompleted = new();

    public Observable<LessonData> LessonCompletedObservable => _lessonCompleted;

    public bool IsLessonFinished(string key) => _completedLessons.Contains(key);

    public bool IsLessonFinished(LessonData lesson) => IsLessonFinished(lesson.Key);

    public bool IsLessonStarted(string key) => _runningLessons.ContainsKey(key) || IsLessonFinished(key);

    public bool IsLessonStarted(LessonData lesson) => IsLessonStarted(lesson.Key);

    public LessonSavedData? GetNotCompletedLesson(string key) => _runningLessons.GetValueOrDefault(key);

    /// <summary>0 to 1.</summary>
    public float GetLessonProgress(LessonData lesson) =>
        IsLessonFinished(lesson) ? 1 : GetNotCompletedLesson(lesson.Key)?.GetProgressPrc() ?? 0;

    /// <summary>The latest first. A lesson that the game no longer has leaves an empty place.</summary>
    public LessonData?[] GetLessonsFinished() => [.. _completedLessons.Reverse().Select(_gameLessons.GetLesson)];

    public WordLessonData[] GetWordLessonsFinished() => [.. GetLessonsFinished().OfType<WordLessonData>()];

    public void CompleteLesson(LessonData lesson, bool save)
    {
        if (!_completedLessons.Add(lesson.Key)) return;
        _runningLessons.Remove(lesson.Key);
        _lessonCompleted.OnNext(lesson);
        if (save) Save();
    }

    public void SaveLessonProgress(LessonData lesson, int finished, int count)
    {
        if (IsLessonFinished(lesson)) return;
        if (finished >= count)
        {
            CompleteLesson(lesson, save: true);
            return;
        }
        _runningLessons[lesson.Key] = new LessonSavedData(lesson.Key, finished, count);
        Save();
    }

    protected override void ClearContent()
    {
        _completedLessons.Clear();
        _runningLessons.Clear();
    }

    protected override void Load(SerializableLessonsSavedData record)
    {
        foreach (var running in record.R ?? []) _runningLessons[running.K ?? ""] = LessonSavedData.FromSerializedData(running);
        _completedLessons.UnionWith(record.C ?? []);
    }

    protected override SerializableLessonsSavedData ToSerializableData() =>
        new() { C = [.. _completedLessons], R = [.. _runningLessons.Values.Select(static x => x.ToSerializable())] };
}
