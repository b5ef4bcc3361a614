namespace Zentoria.Lessons;

/// <summary>Every lesson of the game.</summary>
public sealed class LessonDataList : StaticDataHolder<LessonData[]>
{
    public LessonData? GetLesson(string key) => Array.Find(Value, x => x.Key == key);

    public bool Exists(string key) => GetLesson(key) is not null;

    public WordLessonData GetLastWordLesson() =>
        Value.OfType<WordLessonData>().MaxBy(static x => (x.Prefecture, x.Group)) ?? throw new InvalidOperationException($"{Name} holds no word lesson.");
}
