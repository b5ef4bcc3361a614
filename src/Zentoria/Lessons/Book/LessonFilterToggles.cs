using Zentoria.Dictionary.Words;
using Zentoria.Game.Places;
using Zentoria.Interface.Filters;

namespace Zentoria.Lessons.Book;

/// <summary>Something that belongs to one category of lessons.</summary>
public interface ILessonCategory
{
    LessonCategory Category { get; }

    bool HasCategory(LessonCategory category) => category == Category;
}

public sealed class LessonCategoryFilterToggle : ExistingValueFilterToggle<LessonFilter, LessonExistingFiltersDataContainer, LessonCategory>, ILessonCategory
{
    [Authored] LessonCategory _category = LessonCategory.Vocabulary;

    public LessonCategory Category => _category;

    protected override ReadOnlyValue<LessonCategory[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingCategories;

    protected override bool IsOffered(LessonCategory[] existing) => existing.Contains(_category);

    protected override bool IsChosen(LessonFilter filter) => filter.Categories.Contains(_category);

    protected override void Choose(LessonFilter filter, bool isChosen)
    {
        if (isChosen) filter.AddCategory(_category);
        else filter.RemoveCategory(_category);
    }
}

public sealed class LessonFavoriteFilterToggle : FilterToggle<LessonFilter>
{
    protected override bool IsChosen(LessonFilter filter) => filter.OnlyFavorite;

    protected override void Choose(LessonFilter filter, bool isChosen) => filter.SetOnlyFavorite(isChosen);
}

/// <summary>One way to sort. To switch it off, another one is chosen.</summary>
public sealed class LessonSortFilterToggle : FilterToggle<LessonFilter>
{
    [Authored] LessonFilter.Sorting _sorting = LessonFilter.Sorting.Discovered;
    [Authored] SortingOrder _sortingOrder = SortingOrder.Asc;

    protected override bool IsChosen(LessonFilter filter) => filter.SortingType == _sorting && filter.SortingOrder == _sortingOrder;

    protected override void Choose(LessonFilter filter, bool isChosen)
    {
        if (!isChosen) return;
        filter.SetSorting(_sorting);
        filter.SetSortingOrder(_sortingOrder);
    }
}

[Requires(typeof(WordTagDataContainer))]
public sealed class LessonTagFilterToggle : ExistingValueFilterToggle<LessonFilter, LessonExistingFiltersDataContainer, WordTagData>
{
    WordTagData? Tag => Get<WordTagDataContainer>()!.Value;

    protected override ReadOnlyValue<WordTagData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingTags;

    protected override bool IsOffered(WordTagData[] existing) => Tag is { } tag && existing.Contains(tag);

    protected override bool IsChosen(LessonFilter filter) => Tag is { } tag && filter.Tags.Contains(tag);

    protected override void Choose(LessonFilter filter, bool isChosen)
    {
        if (Tag is not { } tag) return;
        if (isChosen) filter.AddTag(tag);
        else filter.RemoveTag(tag);
    }
}

[Requires(typeof(PrefectureDataContainer))]
public sealed class LessonPrefectureFilterToggle : ExistingValueFilterToggle<LessonFilter, LessonExistingFiltersDataContainer, PrefectureData>
{
    PrefectureData? Prefecture => Get<PrefectureDataContainer>()!.Value;

    protected override ReadOnlyValue<PrefectureData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingPrefectures;

    protected override bool IsOffered(PrefectureData[] existing) => Prefecture is { } prefecture && existing.Contains(prefecture);

    protected override bool IsChosen(LessonFilter filter) => Prefecture is { } prefecture && filter.Prefectures.Contains(prefecture);

    protected override void Choose(LessonFilter filter, bool isChosen)
    {
        if (Prefecture is not { } prefecture) return;
        if (isChosen) filter.AddPrefecture(prefecture);
        else filter.RemovePrefecture(prefecture);
    }
}
