using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Game.Places;
using Zentoria.Lessons;

namespace Zentoria.Game.LessonBook;

/// <summary>Only what occurs among the completed lessons can be chosen as a filter.</summary>
[Requires(typeof(LessonListDataContainer))]
public sealed class LessonExistingFiltersDataContainer : Component
{
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] PrefectureDataList _prefectures = null!;

    readonly ObservableValue<LessonCategory[]> existingCategories = new([]);
    readonly ObservableValue<WordTagData[]> existingTags = new([]);
    readonly ObservableValue<PrefectureData[]> existingPrefectures = new([]);

    public ReadOnlyValue<LessonCategory[]> ExistingCategories => existingCategories;
    public ReadOnlyValue<WordTagData[]> ExistingTags => existingTags;
    public ReadOnlyValue<PrefectureData[]> ExistingPrefectures => existingPrefectures;

    protected override void OnStart() => Get<LessonListDataContainer>()!.FullLessonList.Subscribe(InitPossibleFiltersData).AddTo(this);

    void InitPossibleFiltersData(LessonData[] lessons)
    {
        existingCategories.SetValue(GetCategories(lessons));
        existingTags.SetValue(GetTags(lessons));
        existingPrefectures.SetValue(GetPrefectures(lessons));
    }

    static LessonCategory[] GetCategories(LessonData[] lessons) => [.. lessons.SelectMany(static x => x.GetCategories()).Distinct().Order()];

    WordTagData[] GetTags(LessonData[] lessons) =>
        [.. lessons.OfType<WordLessonData>().SelectMany(_wordDictionary.GetWordsFromLesson).SelectMany(static x => x.Tags).Distinct()
            .OrderBy(static x => x.Text, StringComparer.CurrentCulture)];

    /// <summary>The prefectures of the lessons, the latest first.</summary>
    PrefectureData[] GetPrefectures(LessonData[] lessons) =>
        [.. lessons.OfType<IPrefectureAndGroup>().Select(static x => x.Prefecture).Where(static x => x != 0).Distinct().OrderDescending()
            .Select(_prefectures.Get).OfType<PrefectureData>()];
}
