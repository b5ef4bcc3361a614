using Zentoria.Dictionary.Words;

namespace Zentoria.Lessons.Book;

/// <summary>Only what occurs among the completed lessons can be chosen as a filter.</summary>
[Requires(typeof(LessonListDataContainer))]
public sealed class LessonExistingFiltersDataContainer : Component
{
    [Authored] JapaneseWordDictionary _wordDictionary = null!;

    readonly ObservableValue<LessonCategory[]?> _existingCategories = new();
    readonly ObservableValue<WordTagData[]?> _existingTags = new();

    public ReadOnlyValue<LessonCategory[]?> ExistingCategories => _existingCategories;
    public ReadOnlyValue<WordTagData[]?> ExistingTags => _existingTags;

    protected override void OnStart() => Get<LessonListDataContainer>()!.FullLessonList.Subscribe(OnListInit).AddTo(this);

    void OnListInit(LessonData?[]? lessons) => InitPossibleFiltersData([.. (lessons ?? []).OfType<LessonData>()]);

    void InitPossibleFiltersData(LessonData[] lessons)
    {
        _existingCategories.SetValue(GetCategories(lessons));
        _existingTags.SetValue(GetTags(lessons));
    }

    static LessonCategory[] GetCategories(LessonData[] lessons) => [.. lessons.SelectMany(static x => x.GetCategories()).Distinct().Order()];

    WordTagData[] GetTags(LessonData[] lessons) =>
        [.. lessons.OfType<WordLessonData>().SelectMany(_wordDictionary.GetWordsFromLesson).SelectMany(static x => x.Tags).Distinct().OrderBy(static x => x.Text, StringComparer.CurrentCulture)];
}
