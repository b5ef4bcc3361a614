using Zentoria.Save.Holders;

namespace Zentoria.Lessons;

public sealed class SerializableLessonsSavedData
{
    /// <summary>Keys of the completed lessons, the oldest first.</summary>
    public string[]? C;
    /// <summary>Lessons left unfinished.</summary>
    public SerializableRunningLessonData[]? R;
}

public sealed class SerializableRunningLessonData
{
    public string? K;
    /// <summary>Exercises finished, of so many.</summary>
    public int N;
    public int T;
}

/// <summary>Which lessons the player has completed, in the order in which he did.</summary>
public sealed class LessonsSavedDataHolder : JsonBasedSaveData<SerializableLessonsSavedData>
{
    readonly OrderedDictionary<string, SerializableRunningLessonData> _runningLessons = [];
    readonly HashSet<string> _completedLessons = [];
    readonly Subject<LessonData> _lessonCompleted = new();

    public Observable<LessonData> LessonCompletedObservable => _lessonCompleted;

    public bool IsLessonFinished(string key) => _completedLessons.Contains(key);

    public bool IsLessonFinished(LessonData lesson) => IsLessonFinished(lesson.Key);

    public bool IsLessonStarted(string key) => _runningLessons.ContainsKey(key) || IsLessonFinished(key);

    public void CompleteLesson(LessonData lesson, bool save)
    {
        if (!_completedLessons.Add(lesson.Key)) return;
        _runningLessons.Remove(lesson.Key);
        _lessonCompleted.OnNext(lesson);
        if (save) Save();
    }

    protected override void ClearContent()
    {
        _completedLessons.Clear();
        _runningLessons.Clear();
    }

    protected override void Load(SerializableLessonsSavedData record)
    {
        foreach (var running in record.R ?? []) _runningLessons[running.K ?? ""] = running;
        _completedLessons.UnionWith(record.C ?? []);
    }

    protected override SerializableLessonsSavedData ToSerializableData() => new() { C = [.. _completedLessons], R = [.. _runningLessons.Values] };
}
