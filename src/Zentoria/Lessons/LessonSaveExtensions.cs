using Zentoria.Dictionary.Curriculum;

namespace Zentoria.Lessons;

/// <summary>Changes the lessons of any slot in its file, for saves of earlier versions. The holder itself does not change.</summary>
public static class LessonSaveExtensions
{
    public static void CompleteLessonIfNeeded(this LessonsSavedDataHolder holder, LessonData lesson, string saveDirectory) =>
        holder.CompleteLessonIfNeeded(lesson.Key, saveDirectory);

    /// <param name="previousLessonKey">The lesson takes its place behind this one, else at the end.</param>
    public static void CompleteLessonIfNeeded(this LessonsSavedDataHolder holder, string lessonKey, string saveDirectory, string? previousLessonKey = null)
    {
        var record = holder.ReadData(saveDirectory) ?? new SerializableLessonsSavedData();
        var completed = (record.C ?? []).ToList();
        var running = (record.R ?? []).Where(x => x.K != lessonKey).ToArray();
        var isNew = !completed.Contains(lessonKey);
        if (!isNew && running.Length == (record.R?.Length ?? 0)) return;

        if (isNew)
            completed.Insert(previousLessonKey is not null && completed.IndexOf(previousLessonKey) is >= 0 and var previous
                ? previous + 1
                : completed.Count, lessonKey);
        holder.WriteData(saveDirectory, new SerializableLessonsSavedData { C = [.. completed], R = running });
    }

    public static bool IsLessonCompleted(this LessonsSavedDataHolder holder, string lessonKey, string saveDirectory) =>
        holder.ReadData(saveDirectory)?.C?.Contains(lessonKey) ?? false;

    public static void LessonsKeyMigration(this LessonsSavedDataHolder holder, IReadOnlyDictionary<string, string> oldKeyNewKeyMapping, string saveDirectory)
    {
        if (holder.ReadData(saveDirectory) is not { C: [_, ..] completed } record) return;
        var running = record.R ?? [];
        if (!completed.Concat(running.Select(static x => x.K ?? "")).Any(oldKeyNewKeyMapping.ContainsKey)) return;

        holder.WriteData(saveDirectory, new SerializableLessonsSavedData
        {
            C = [.. completed.Select(NewKey)],
            R = [.. running.Select(x => new SerializableRunningLessonData { K = NewKey(x.K ?? ""), N = x.N, T = x.T })],
        });

        string NewKey(string key) => oldKeyNewKeyMapping.GetValueOrDefault(key, key);
    }
}
