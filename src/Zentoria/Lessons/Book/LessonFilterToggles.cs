using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Toggles;

namespace Zentoria.Lessons.Book;

/// <summary>Something that belongs to one category of lessons.</summary>
public interface ILessonCategory
{
    LessonCategory Category { get; }

    bool HasCategory(LessonCategory category) => category == Category;
}

/// <summary>Changes the filter above it, and lets the list follow once the player has chosen.</summary>
public abstract class LessonFilterToggle : BasicToggle, IPointerClickHandler, ISubmitHandler
{
    protected LessonFilterDataContainer _filterData = null!;

    protected abstract bool IsOn(LessonFilter filter);

    protected abstract void Change(LessonFilter filter, bool isEnabled);

    protected override void OnCreated()
    {
        _filterData = GetInParents<LessonFilterDataContainer>()!;
        base.OnCreated();
    }

    /// <summary>The filter may have changed elsewhere.</summary>
    protected override void OnEnabled()
    {
        if (_filterData.Value is { } filter) SetIsOnSafe(IsOn(filter));
    }

    protected sealed override void OnValueChanged(bool isEnabled)
    {
        if (_filterData.Value is { } filter) Change(filter, isEnabled);
    }

    public void OnPointerClick(PointerEvent eventData) => ApplySoon();

    public void OnSubmit() => ApplySoon();

    /// <summary>The toggle itself may hear of the click later than this.</summary>
    void ApplySoon() => Later.Frames(1, _filterData.ApplyCurrentFilter).AddTo(this);
}

public sealed class LessonCategoryFilterToggle : LessonFilterToggle, ILessonCategory
{
    [Authored] LessonCategory _category = LessonCategory.Vocabulary;

    public LessonCategory Category => _category;

    protected override bool IsOn(LessonFilter filter) => filter.Categories.Contains(_category);

    protected override void Change(LessonFilter filter, bool isEnabled)
    {
        if (isEnabled) filter.AddCategory(_category);
        else filter.RemoveCategory(_category);
    }
}

public sealed class LessonFavoriteFilterToggle : LessonFilterToggle
{
    protected override bool IsOn(LessonFilter filter) => filter.OnlyFavorite;

    protected override void Change(LessonFilter filter, bool isEnabled) => filter.SetOnlyFavorite(isEnabled);
}

/// <summary>One way to sort. To switch it off, another one is chosen.</summary>
public sealed class LessonSortFilterToggle : LessonFilterToggle
{
    [Authored] LessonFilter.Sorting _sorting = LessonFilter.Sorting.Discovered;
    [Authored] SortingOrder _sortingOrder = SortingOrder.Asc;

    protected override bool IsOn(LessonFilter filter) => filter.SortingType == _sorting && filter.SortingOrder == _sortingOrder;

    protected override void Change(LessonFilter filter, bool isEnabled)
    {
        if (!isEnabled) return;
        filter.SetSorting(_sorting);
        filter.SetSortingOrder(_sortingOrder);
    }
}

/// <summary>Is there only while one of the lessons has a word with its tag.</summary>
[Requires(typeof(WordTagDataContainer))]
public sealed class LessonTagFilterToggle : LessonFilterToggle
{
    WordTagDataContainer _tagData = null!;

    public WordTagData? Tag => _tagData.Value;

    protected override void OnCreated()
    {
        _tagData = Get<WordTagDataContainer>()!;
        GetInParents<LessonExistingFiltersDataContainer>()!.ExistingTags.CombineLatest(_tagData.Property, static (tags, tag) => tag is not null && tags?.Contains(tag) == true)
            .Subscribe(x => Object.Active = x).AddTo(this);
        base.OnCreated();
    }

    protected override bool IsOn(LessonFilter filter) => Tag is { } tag && filter.Tags.Contains(tag);

    protected override void Change(LessonFilter filter, bool isEnabled)
    {
        if (Tag is not { } tag) return;
        if (isEnabled) filter.AddTag(tag);
        else filter.RemoveTag(tag);
    }
}
