using Zentoria.Engine.Canvas;
using Zentoria.Interface.Filters;

namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class KanjiModelSortFilterToggle : SortFilterToggle<KanjiModelFitler, KanjiModelFitler.Sorting>;

public sealed class KanjiHideNotUnlockedFilterToggle : FilterToggle<KanjiModelFitler>
{
    protected override bool IsChosen(KanjiModelFitler filter) => filter.HideNotUnlocked;

    protected override void Choose(KanjiModelFitler filter, bool isChosen) => filter.SetHideNotUnlocked(isChosen);
}

public sealed class KanjiFrequencyFilterToggle : ExistingValueFilterToggle<KanjiModelFitler, KanjidexExistingFilterDataContainer, int>
{
    [Authored] int _frequency = 0;

    protected override int Value => _frequency;

    protected override ReadOnlyValue<int[]> Existing(KanjidexExistingFilterDataContainer values) => values.ExistingFrequencies;

    protected override ICollection<int> Chosen(KanjiModelFitler filter) => filter.Frequencies;

    protected override void Add(KanjiModelFitler filter, int value) => filter.AddFrequency(value);

    protected override void Remove(KanjiModelFitler filter, int value) => filter.RemoveFrequency(value);

    protected override void OnCreated()
    {
        base.OnCreated();
        GetInChildren<Text>(includeInactive: true)?.Value = KanjiEntryUtils.GetKanjiFrequencyDisplayText(_frequency);
    }
}

public sealed class KanjiSchoolGradeFilterToggle : ExistingValueFilterToggle<KanjiModelFitler, KanjidexExistingFilterDataContainer, string>
{
    [Authored] string _schoolGrade = "";

    protected override string Value => _schoolGrade;

    protected override ReadOnlyValue<string[]> Existing(KanjidexExistingFilterDataContainer values) => values.ExistingSchoolGrades;

    protected override ICollection<string> Chosen(KanjiModelFitler filter) => filter.SchoolGrades;

    protected override void Add(KanjiModelFitler filter, string value) => filter.AddSchoolGrade(value);

    protected override void Remove(KanjiModelFitler filter, string value) => filter.RemoveSchoolGrade(value);
}

[Requires(typeof(ReactiveIntDataContainer))]
public sealed class KanjiStrokeCountFilterToggle : ExistingValueFilterToggle<KanjiModelFitler, KanjidexExistingFilterDataContainer, int>
{
    protected override int Value => Get<ReactiveIntDataContainer>()!.Value;

    protected override ReadOnlyValue<int[]> Existing(KanjidexExistingFilterDataContainer values) => values.ExistingStrokeCounts;

    protected override ICollection<int> Chosen(KanjiModelFitler filter) => filter.StrokeCounts;

    protected override void Add(KanjiModelFitler filter, int value) => filter.AddStrokeCount(value);

    protected override void Remove(KanjiModelFitler filter, int value) => filter.RemoveStrokeCount(value);
}

public sealed class KanjiStrokeCountFilterToggleInstantier : FilterToggleInstantiator<KanjidexExistingFilterDataContainer, ReactiveIntDataContainer, int>
{
    protected override ReadOnlyValue<int[]> Existing(KanjidexExistingFilterDataContainer values) => values.ExistingStrokeCounts;
}

public sealed class KanjiListInputField : ListSearchField;
