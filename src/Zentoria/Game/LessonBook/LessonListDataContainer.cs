using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;
using Zentoria.Lessons;

namespace Zentoria.Game.LessonBook;

public sealed class LessonFilterDataContainer : FilterDataContainer<LessonFilter>;

/// <summary>The lessons that the book lists, and the chosen one.</summary>
public sealed class LessonListDataContainer : FilteredListDataContainer<LessonData, LessonFilter>
{
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] LessonFavoriteSavedDataHolder _favoriteData = null!;

    /// <summary>The lessons that the filter leaves.</summary>
    public ReadOnlyValue<LessonData[]> LessonList => List;
    public ReadOnlyValue<LessonData?> SelectedLesson => SelectedElement;
    public ReadOnlyValue<LessonData[]> FullLessonList => FullList;

    /// <param name="lessons">Lessons that the game no longer has are empty places.</param>
    public void SetLessonList(LessonData?[] lessons) => SetList([.. lessons.OfType<LessonData>()]);

    public void SelectLesson(LessonData? lesson) => Select(lesson);

    protected override LessonFilter CreateFilter() => new(_wordDictionary, _favoriteData);
}
