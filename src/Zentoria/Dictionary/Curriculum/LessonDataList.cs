using Zentoria.Dictionary.Conjugations;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Every lesson of the game, in the order of the way.</summary>
public sealed class LessonDataList : StaticDataHolder<LessonData[]>
{
    public LessonData? GetLesson(string key) => Array.Find(Value, x => x.Key == key);

    public bool Exists(string key) => GetLesson(key) is not null;

    public ConjugationLessonData? GetRelatedConjugationLesson(UnlockableConjugationForm form) =>
        Value.OfType<ConjugationLessonData>().FirstOrDefault(x => x.Forms.Contains(form));

    public WordLessonData GetLastWordLesson() =>
        Value.OfType<WordLessonData>().MaxBy(static x => (x.Prefecture, x.Group)) ?? throw new InvalidOperationException($"{Name} holds no word lesson.");

    public SceneRelatedLessonData? GetLessonFromScene(string scenePath) =>
        Value.OfType<SceneRelatedLessonData>().FirstOrDefault(x => x.ScenePath == scenePath);
}
