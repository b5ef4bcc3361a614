using Zentoria.Dictionary.Words;
using Zentoria.Game.Places;
using Zentoria.Interface.Filters;
using Zentoria.Lessons;

namespace Zentoria.Game.LessonBook;

public sealed class LessonSortFilterToggle : SortFilterToggle<LessonFilter, LessonFilter.Sorting>;

public sealed class LessonFavoriteFilterToggle : FilterToggle<LessonFilter>
{
    protected override bool IsChosen(LessonFilter filter) => filter.OnlyFavorite;

    protected override void Choose(LessonFilter filter, bool isChosen) => filter.SetOnlyFavorite(isChosen);
}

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

    protected override LessonCategory Value => _category;

    protected override ReadOnlyValue<LessonCategory[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingCategories;

    protected override ICollection<LessonCategory> Chosen(LessonFilter filter) => filter.Categories;

    protected override void Add(LessonFilter filter, LessonCategory value) => filter.AddCategory(value);

    protected override void Remove(LessonFilter filter, LessonCategory value) => filter.RemoveCategory(value);
}

[Requires(typeof(WordTagDataContainer))]
public sealed class LessonTagFilterToggle : ExistingValueFilterToggle<LessonFilter, LessonExistingFiltersDataContainer, WordTagData>
{
    protected override WordTagData? Value => Get<WordTagDataContainer>()!.Value;

    protected override ReadOnlyValue<WordTagData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingTags;

    protected override ICollection<WordTagData> Chosen(LessonFilter filter) => filter.Tags;

    protected override void Add(LessonFilter filter, WordTagData value) => filter.AddTag(value);

    protected override void Remove(LessonFilter filter, WordTagData value) => filter.RemoveTag(value);
}

public sealed class LessonTagFiltersInstantiator : FilterToggleInstantiator<LessonExistingFiltersDataContainer, WordTagDataContainer, WordTagData>
{
    protected override ReadOnlyValue<WordTagData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingTags;
}

[Requires(typeof(PrefectureDataContainer))]
public sealed class LessonPrefectureFilterToggle : ExistingValueFilterToggle<LessonFilter, LessonExistingFiltersDataContainer, PrefectureData>
{
    protected override PrefectureData? Value => Get<PrefectureDataContainer>()!.Value;

    protected override ReadOnlyValue<PrefectureData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingPrefectures;

    protected override ICollection<PrefectureData> Chosen(LessonFilter filter) => filter.Prefectures;

    protected override void Add(LessonFilter filter, PrefectureData value) => filter.AddPrefecture(value);

    protected override void Remove(LessonFilter filter, PrefectureData value) => filter.RemovePrefecture(value);
}

public sealed class LessonPrefectureFiltersInstantiator : FilterToggleInstantiator<LessonExistingFiltersDataContainer, PrefectureDataContainer, PrefectureData>
{
    protected override ReadOnlyValue<PrefectureData[]> Existing(LessonExistingFiltersDataContainer values) => values.ExistingPrefectures;
}
