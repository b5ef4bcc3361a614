using Zentoria.Engine.Canvas;
using Zentoria.Interface.Filters;

namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class KanjiFrequencyFilterToggle : ExistingValueFilterToggle<KanjiModelFitler, KanjidexExistingFilterDataContainer, int>
{
    [Authored] int _frequency = 0;

    protected override ReadOnlyValue<int[]> Existing(KanjidexExistingFilterDataContainer values) => values.ExistingFrequencies;

    protected override bool IsOffered(int[] existing) => existing.Contains(_frequency);

    protected override bool IsChosen(KanjiModelFitler filter) => filter.Frequencies.Contains(_frequency);

    protected override void Choose(KanjiModelFitler filter, bool isChosen) => filter.Frequencies.Include(_frequency, isChosen);

    protected override void OnCreated()
    {
        base.OnCreated();
        GetInChildren<Text>(includeInactive: true)?.Value = KanjiEntryUtils.GetKanjiFrequencyDisplayText(_frequency);
    }
}

public sealed class KanjiSchoolGradeFilterToggle : ExistingValueFilterToggle<KanjiModelFitler, KanjidexExistingFilterDataContainer, string>
{
    [Authored] string _schoolGrade = "";

    protected override ReadOnlyValue<string[]> Existing(KanjidexExistingFilterDataContainer values) => values.ExistingSchoolGrades;

    protected override bool IsOffered(string[] existing) => existing.Contains(_schoolGrade);

    protected override bool IsChosen(KanjiModelFitler filter) => filter.SchoolGrades.Contains(_schoolGrade);

    protected override void Choose(KanjiModelFitler filter, bool isChosen) => filter.SchoolGrades.Include(_schoolGrade, isChosen);
}

public sealed class KanjiHideNotUnlockedFilterToggle : FilterToggle<KanjiModelFitler>
{
    protected override bool IsChosen(KanjiModelFitler filter) => filter.HideNotUnlocked;

    protected override void Choose(KanjiModelFitler filter, bool isChosen) => filter.SetHideNotUnlocked(isChosen);
}

public sealed class KanjiModelSortFilterToggle : FilterToggle<KanjiModelFitler>
{
    [Authored] KanjiModelFitler.Sorting _sorting = default;
    [Authored] SortingOrder _sortingOrder = default;

    protected override bool IsChosen(KanjiModelFitler filter) => filter.SortingType == _sorting && filter.SortingOrder == _sortingOrder;

    protected override void Choose(KanjiModelFitler filter, bool isChosen)
    {
        if (!isChosen) return;
        filter.SetSorting(_sorting);
        filter.SetSortingOrder(_sortingOrder);
    }
}

public sealed class KanjiListInputField : ListSearchField;

public sealed class KanjiRadicalListInputField : ListSearchField;

static class ChoiceExtensions
{
    public static void Include<T>(this HashSet<T> chosen, T value, bool isChosen)
    {
        if (isChosen) chosen.Add(value);
        else chosen.Remove(value);
    }
}
