using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Words;

/// <summary>All words of the game. They are made anew after a change of language, so ask again rather than keep them.</summary>
public sealed class JapaneseWordDictionary : GameTextDictionaryVariable
{
    [Authored] LessonDataList _gameLessons = null!;

    readonly Dictionary<LessonData, DictionaryEntry[]> wordsInLessons = [];

    public Dictionary<string, DictionaryEntry> WordDictionary => GetValues().ToDictionary(static x => x.Key);

    public DictionaryEntry? Get(string key) => Get<DictionaryEntry>(key);

    public IEnumerable<DictionaryEntry> GetValues() => GetValues<DictionaryEntry>();

    public DictionaryEntry[] GetWordsFromLesson(WordLessonData lesson)
    {
        if (wordsInLessons.Count == 0) FindWordsOfLessons();
        return wordsInLessons.GetValueOrDefault(lesson, []);
    }

    /// <summary>Nothing for a lesson that teaches something else than words.</summary>
    public DictionaryEntry[]? GetWordsFromLesson(string lessonKey) =>
        _gameLessons.GetLesson(lessonKey) is WordLessonData lesson ? GetWordsFromLesson(lesson) : null;

    public HashSet<string> GetWordsKeysFromLessons(IReadOnlyCollection<string>? lessonsKeys)
    {
        if (lessonsKeys is null or { Count: 0 }) return [];
        return [.. _gameLessons.Value.OfType<WordLessonData>().Where(x => lessonsKeys.Contains(x.Key)).SelectMany(GetWordsFromLesson)
            .Select(static x => x.Key)];
    }

    /// <summary>With the names that lessons teach: reviews ask for them, too.</summary>
    public int GetUnlockableWordCount() => GetValues().Count(static x => !x.IsNotInLesson);

    public DictionaryEntry[] GetAllWordsFromPrefecture(int prefecture, int group) => GetValues().GetAllWordsFromPrefecture(prefecture, group);

    public DictionaryEntry[] GetAllWordsFromPrefecture(int prefecture, int[]? groups = null) => GetValues().GetAllWordsFromPrefecture(prefecture, groups);

    public DictionaryEntry[] GetWordsUpToPrefecture(int maxPrefecture, int maxGroup, bool includeProperNoun) =>
        GetValues().Where(static x => !x.IsNotInLesson).GetAllWordsUpToPrefectureAndGroup(maxPrefecture, maxGroup, includeProperNoun);

    protected override void OnMarkedAsDirty()
    {
        base.OnMarkedAsDirty();
        wordsInLessons.Clear();
    }

    void FindWordsOfLessons()
    {
        var groups = GetValues().ToLookup(static x => (x.Prefecture, x.Group));
        foreach (var lesson in _gameLessons.Value.OfType<WordLessonData>()) wordsInLessons[lesson] = [.. groups[(lesson.Prefecture, lesson.Group)]];
    }
}
