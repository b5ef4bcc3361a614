using Zentoria.Interface.Filters;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Which parts of kanji are shown.</summary>
public sealed class KanjiRadicalModelFitler()
    : ListFilter<KanjiRadicalModel, KanjiRadicalModelFitler.Sorting>("kanjidex_radical", Sorting.Stroke, SortingOrder.Asc)
{
    public enum Sorting
    {
        Stroke = 0,
    }

    public HashSet<int> StrokeCounts { get; } = [];

    public override bool IsActive => StrokeCounts.Count > 0;

    public void AddStrokeCount(int count) => StrokeCounts.Add(count);

    public void RemoveStrokeCount(int count) => StrokeCounts.Remove(count);

    public override KanjiRadicalModel[] Apply(KanjiRadicalModel[] originalList)
    {
        var sorted = originalList.Where(x => SearchFilter(x.Radical) && (StrokeCounts.Count == 0 || StrokeCounts.Contains(x.Radical.Stroke)))
            .Sort(static x => x.Radical.Stroke, SortingType == Sorting.Stroke ? SortingOrder : SortingOrder.Asc);
        return [.. Search == "" ? sorted : sorted.OrderByDescending(x => IsMeant(x.Radical))];
    }

    /// <summary>め is 目 before all whose names begin with it.</summary>
    bool IsMeant(KanjiRadicalEntry radical) => radical.Meaning.HasMeaning(Search) || radical.Japanese == Search || radical.JapaneseRomaji == Search;

    bool SearchFilter(KanjiRadicalEntry radical) => Search == "" || radical.Key.Contains(Search) || radical.Japanese.Contains(Search)
        || radical.JapaneseRomaji.Contains(Search) || radical.Meaning.ForSearch().Contains(Search);
}
