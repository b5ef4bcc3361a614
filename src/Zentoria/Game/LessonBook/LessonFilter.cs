using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Search;
using Zentoria.Dictionary.Words;
using Zentoria.Game.Places;
using Zentoria.Interface.Filters;
using Zentoria.Lessons;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.LessonBook;

/// <summary>Which of the completed lessons the book shows, and in which order.</summary>
public sealed class LessonFilter : ListFilter<LessonData, LessonFilter.Sorting>
{
    public enum Sorting
    {
        Discovered = 0,
        Type = 1,
        Alaphabetical = 2,
        Favorite = 3,
    }

    const int afterwordGroup = -99;

    readonly JapaneseWordDictionary wordDictionary;
    readonly LessonFavoriteSavedDataHolder favoriteData;

    public LessonFilter(JapaneseWordDictionary wordDictionary, LessonFavoriteSavedDataHolder favoriteData)
        : base("lesson", Sorting.Discovered, SortingOrder.Desc) =>
        (this.wordDictionary, this.favoriteData) = (wordDictionary, favoriteData);

    public HashSet<WordTagData> Tags { get; } = [];
    public HashSet<LessonCategory> Categories { get; } = [];
    public HashSet<PrefectureData> Prefectures { get; } = [];
    public bool OnlyFavorite { get; private set; }

    /// <summary>Whether a filter hides lessons. Search and favourites do not count, as the player sees them anyway.</summary>
    public override bool IsActive => Tags.Count + Prefectures.Count + Categories.Count > 0;

    public void SetOnlyFavorite(bool onlyFavorite) => OnlyFavorite = onlyFavorite;

    public void AddTag(WordTagData tag) => Tags.Add(tag);

    public void RemoveTag(WordTagData tag) => Tags.Remove(tag);

    public void AddPrefecture(PrefectureData prefecture) => Prefectures.Add(prefecture);

    public void RemovePrefecture(PrefectureData prefecture) => Prefectures.Remove(prefecture);

    public void AddCategory(LessonCategory category) => Categories.Add(category);

    public void RemoveCategory(LessonCategory category) => Categories.Remove(category);

    public override LessonData[] Apply(LessonData[] originalList)
    {
        var search = new WordSearch(Search);
        return SortFilter(Array.FindAll(originalList, x =>
            (!OnlyFavorite || favoriteData.IsFavorite(x)) && CategoriesFilter(x) && PrefectureFilter(x) && TagsFilter(x) && SearchFilter(x, search)));
    }

    public static string GetCategorySortString(LessonData lesson) => string.Concat(lesson.GetCategories());

    public static bool IsTitleContainsSearch(GameText title, string search) => title.ToString().WithoutBBCode().ForSearch().Contains(search);

    bool CategoriesFilter(LessonData lesson) => Categories.Count == 0 || lesson.GetCategories().Exists(Categories.Contains);

    /// <summary>
    /// Whether the lesson belongs to a chosen prefecture. What is learnt on the way to Japan counts for the first one, an afterword for the one before.
    /// </summary>
    bool PrefectureFilter(LessonData lesson)
    {
        if (Prefectures.Count == 0) return true;
        var index = Math.Max(lesson.Prefecture, 1) - (lesson is IPrefectureAndGroup { Group: afterwordGroup } ? 1 : 0);
        return Prefectures.Any(x => x.Index == index);
    }

    bool TagsFilter(LessonData lesson) =>
        Tags.Count == 0 || (lesson is WordLessonData words && wordDictionary.GetWordsFromLesson(words).Any(x => Array.Exists(x.Tags, Tags.Contains)));

    bool SearchFilter(LessonData lesson, WordSearch search) =>
        Search == "" || IsTitleContainsSearch(lesson.Title, Search)
        || (lesson is WordLessonData words && wordDictionary.GetWordsFromLesson(words).Any(x => search.Finds(x.Word)));

    LessonData[] SortFilter(LessonData[] lessons) => (SortingType, SortingOrder) switch
    {
        (Sorting.Discovered, SortingOrder.Asc) => [.. lessons.AsEnumerable().Reverse()],
        (Sorting.Type, _) => [.. lessons.Sort(GetCategorySortString, SortingOrder)],
        (Sorting.Alaphabetical, _) => [.. lessons.Sort(static x => x.Title.ToString(), SortingOrder)],
        (Sorting.Favorite, _) => [.. lessons.OrderByDescending(favoriteData.IsFavorite)],
        _ => lessons,
    };
}
