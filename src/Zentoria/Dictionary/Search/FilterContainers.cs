using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;

namespace Zentoria.Dictionary.Search;

public sealed class DictionaryEntryFilterDataContainer : FilterDataContainer<DictionaryEntryFilter>;

/// <summary>What there is to filter by in the full list beside it.</summary>
[Requires(typeof(WordListDataContainer))]
public sealed class DictionaryEntryExistingsFilterDataContainer : Component
{
    [Authored] LearningWordsSaveDataHolder _learntWords = null!;

    readonly ObservableValue<string[]> jlptLevels = new([]);
    readonly ObservableValue<int[]> masteries = new([]);
    readonly ObservableValue<WordTagData[]> tags = new([]);
    readonly ObservableValue<LearningStatus[]> learningStatus = new([]);

    public ReadOnlyValue<string[]> ExistingJLPTLevels => jlptLevels;
    public ReadOnlyValue<int[]> ExistingMasteries => masteries;
    public ReadOnlyValue<WordTagData[]> ExistingTags => tags;
    public ReadOnlyValue<LearningStatus[]> ExistingLearningStatus => learningStatus;

    protected override void OnStart() => Get<WordListDataContainer>()!.FullWordList.Subscribe(Refresh).AddTo(this);

    void Refresh(DictionaryEntry[] words)
    {
        jlptLevels.SetValue([.. words.Select(static x => x.JLPT).Distinct().Order()]);
        tags.SetValue([.. words.SelectMany(static x => x.Tags).Distinct().OrderBy(static x => x.Text)]);
        learningStatus.SetValue(
            [.. words.Select(x => _learntWords.Get(x.Key)).Where(static x => x is not null).Select(static x => x!.GetLearntStatus()).Distinct()]);
        masteries.SetValue([.. words.Where(static x => !x.IsProperNoun).Select(x => _learntWords.GetMasteryLevel(x.Key, isPrevious: false)).Distinct()]);
    }
}
