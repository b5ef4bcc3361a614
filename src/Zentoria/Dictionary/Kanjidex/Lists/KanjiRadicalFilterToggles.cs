using Zentoria.Interface.Filters;

namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class KanjiRadicalModelSortFilterToggle : SortFilterToggle<KanjiRadicalModelFitler, KanjiRadicalModelFitler.Sorting>;

[Requires(typeof(ReactiveIntDataContainer))]
public sealed class KanjiRadicalStrokeCountFilterToggle : ExistingValueFilterToggle<KanjiRadicalModelFitler, KanjidexRadicalExistingFilterDataContainer, int>
{
    protected override int Value => Get<ReactiveIntDataContainer>()!.Value;

    protected override ReadOnlyValue<int[]> Existing(KanjidexRadicalExistingFilterDataContainer values) => values.ExistingStrokeCounts;

    protected override ICollection<int> Chosen(KanjiRadicalModelFitler filter) => filter.StrokeCounts;

    protected override void Add(KanjiRadicalModelFitler filter, int value) => filter.AddStrokeCount(value);

    protected override void Remove(KanjiRadicalModelFitler filter, int value) => filter.RemoveStrokeCount(value);
}

public sealed class KanjiRadicalStrokeCountFilterToggleInstantier
    : FilterToggleInstantiator<KanjidexRadicalExistingFilterDataContainer, ReactiveIntDataContainer, int>
{
    protected override ReadOnlyValue<int[]> Existing(KanjidexRadicalExistingFilterDataContainer values) => values.ExistingStrokeCounts;
}

public sealed class KanjiRadicalListInputField : ListSearchField;
