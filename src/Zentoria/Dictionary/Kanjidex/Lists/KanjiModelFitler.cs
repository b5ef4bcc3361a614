using Zentoria.Dictionary.Search;
using Zentoria.Interface.Filters;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Which kanji are shown, and in which order. The order is remembered as an option.</summary>
public sealed class KanjiModelFitler() : ListFilter<KanjiModel, KanjiModelFitler.Sorting>("kanjidex", Sorting.Index, SortingOrder.Asc)
{
    public enum Sorting
    {
        Index = 0,
        Frequency = 1,
        SchoolGrade = 2,
        Unlock = 3,
        Stroke = 4,
    }

    public HashSet<string> SchoolGrades { get; } = [];
    public HashSet<int> StrokeCounts { get; } = [];
    public HashSet<int> Frequencies { get; } = [];
    public bool HideNotUnlocked { get; private set; }

    public override bool IsActive => SchoolGrades.Count + StrokeCounts.Count + Frequencies.Count > 0 || HideNotUnlocked;

    public void SetHideNotUnlocked(bool hide) => HideNotUnlocked = hide;

    public void AddSchoolGrade(string grade) => SchoolGrades.Add(grade);

    public void RemoveSchoolGrade(string grade) => SchoolGrades.Remove(grade);

    public void AddStrokeCount(int count) => StrokeCounts.Add(count);

    public void RemoveStrokeCount(int count) => StrokeCounts.Remove(count);

    public void AddFrequency(int frequency) => Frequencies.Add(frequency);

    public void RemoveFrequency(int frequency) => Frequencies.Remove(frequency);

    public override KanjiModel[] Apply(KanjiModel[] originalList)
    {
        var (katakana, word) = (Search.ToKatakana(), new WordSearch(Search));
        var sorted = Sort(originalList.Where(x =>
            (!HideNotUnlocked || x.IsUnlocked) && SearchFilter(x, katakana, word) && Keeps(SchoolGrades, x.KanjiEntry.SchoolGrade)
            && Keeps(StrokeCounts, x.KanjiEntry.Stroke) && Keeps(Frequencies, x.KanjiEntry.FrequencyInt)));
        return [.. Search == "" ? sorted : sorted.OrderBy(x => GetDistance(x, katakana, word))];
    }

    static bool Keeps<T>(HashSet<T> wanted, T value) => wanted.Count == 0 || wanted.Contains(value);

    /// <summary>A word finds its kanji, also by its sound: たべ finds 食, がっこう both 学 and 校. What the player has not met stays hidden.</summary>
    /// <param name="katakana">The search as Chinese readings are written.</param>
    bool SearchFilter(KanjiModel kanji, string katakana, WordSearch word) => Search == "" || (kanji.IsUnlocked
        && (Search.Contains(kanji.KanjiEntry.Kanji) || kanji.KanjiEntry.Meaning.ForSearch().Contains(Search)
            || kanji.Readings.Any(x => x.Romanji.Contains(Search) || x.Reading.Contains(Search) || x.Reading.Contains(katakana))
            || kanji.Words.Any(x => x.Word.Word.StartsWith(kanji.KanjiEntry.Kanji) ? word.Begins(x) : word.IsSoundOf(x.Word))));

    /// <summary>Whoever looks for ひ means 火 before all that have it somewhere in their words. 0 is what the search means, more is less of it.</summary>
    int GetDistance(KanjiModel kanji, string katakana, WordSearch word) =>
        kanji.KanjiEntry.Meaning.HasMeaning(Search) ? 0
        : kanji.Words.Any(x => x.Word.Word.Length == 1 && word.IsSoundOf(x.Word)) ? 1
        : kanji.Readings.Any(x => x.Romanji == Search || x.Reading == Search || x.Reading == katakana) ? 2 : 3;

    IEnumerable<KanjiModel> Sort(IEnumerable<KanjiModel> kanji) => SortingType switch
    {
        Sorting.Index => kanji.Sort(static x => x.KanjiEntry.Index, SortingOrder),
        Sorting.Frequency => kanji.Sort(static x => x.KanjiEntry.Frequency, SortingOrder),
        Sorting.SchoolGrade => kanji.OrderBy(static x => x.KanjiEntry.Index).Sort(static x => x.KanjiEntry.SchoolGrade, SortingOrder),
        Sorting.Unlock => kanji.Sort(static x => x.UnlockedTime, SortingOrder).OrderByDescending(static x => x.IsUnlocked),
        Sorting.Stroke => kanji.Sort(static x => x.KanjiEntry.Stroke, SortingOrder),
        _ => kanji.OrderBy(static x => x.KanjiEntry.Index),
    };
}
