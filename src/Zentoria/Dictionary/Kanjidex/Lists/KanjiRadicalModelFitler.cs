using Zentoria.Interface.Filters;
using Zentoria.Toolkit.Options;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Which parts of kanji are shown.</summary>
public sealed class KanjiRadicalModelFitler : IListFilter<KanjiRadicalModel>
{
    readonly IntOption _sortingTypeOption = new("kanjidex_radical_sorting_type", (int)Sorting.Stroke);
    readonly IntOption _sortingOrderOption = new("kanjidex_radical_sorting_order", (int)SortingOrder.Asc);

    public KanjiRadicalModelFitler() => (SortingType, SortingOrder) = ((Sorting)_sortingTypeOption.Value, (SortingOrder)_sortingOrderOption.Value);

    public enum Sorting
    {
        Stroke = 0,
    }

    public string Search { get; private set; } = "";
    public HashSet<int> StrokeCounts { get; } = [];
    public Sorting SortingType { get; private set; }
    public SortingOrder SortingOrder { get; private set; }

    public bool IsActive => StrokeCounts.Count > 0;

    public void SetSearch(string search) => Search = search.ToLowerInvariant();

    public void SetSorting(Sorting sorting) => _sortingTypeOption.SetValue((int)(SortingType = sorting));

    public void SetSortingOrder(SortingOrder order) => _sortingOrderOption.SetValue((int)(SortingOrder = order));

    public KanjiRadicalModel[] Apply(KanjiRadicalModel[] originalList) =>
        [.. originalList.Where(x => SearchFilter(x.Radical) && (StrokeCounts.Count == 0 || StrokeCounts.Contains(x.Radical.Stroke)))
            .Sort(static x => x.Radical.Stroke, SortingType == Sorting.Stroke ? SortingOrder : SortingOrder.Asc)];

    bool SearchFilter(KanjiRadicalEntry radical) => Search == "" || radical.Key.Contains(Search) || radical.Japanese.Contains(Search)
        || radical.JapaneseRomaji.Contains(Search) || radical.Meaning.Contains(Search, StringComparison.OrdinalIgnoreCase);
}
