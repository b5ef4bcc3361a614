using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;

namespace Zentoria.Dictionary.Search;

/// <summary>Which words of a list are shown, and in which order. The order is remembered as an option.</summary>
public sealed class DictionaryEntryFilter : ListFilter<DictionaryEntry, DictionaryEntryFilter.Sorting>
{
    public const string KeywordPattern = @"\[#[\d\w]*\]";

    readonly LearningWordsSaveDataHolder wordSavedData;

    public DictionaryEntryFilter(LearningWordsSaveDataHolder wordSavedData) : base("dictionary", Sorting.Discovered, SortingOrder.Desc) =>
        this.wordSavedData = wordSavedData;

    public enum Sorting
    {
        Mastery = 0,
        Discovered = 1,
        ReviewDueDate = 2,
        Alphabetical = 3,
    }

    public List<string> JLPTLevels { get; } = [];
    public List<int> Masteries { get; } = [];
    public List<WordTagData> Tags { get; } = [];
    public List<LearningStatus> LearningStatusList { get; } = [];
    /// <summary>A word belongs to its most urgent state only, as in the numbers of the statistics.</summary>
    public bool HasOneStatusEach { get; set; }
    public bool IsGrammar { get; private set; }
    public bool IsVocabulary { get; private set; }

    public override bool IsActive => JLPTLevels.Count + Tags.Count + Masteries.Count + LearningStatusList.Count > 0 || IsGrammar || IsVocabulary;

    public void SetIsGrammar(bool isGrammar) => IsGrammar = isGrammar;

    public void SetIsVocabulary(bool isVocabulary) => IsVocabulary = isVocabulary;

    public void AddJlpt(string level) => Add(JLPTLevels, level);

    public void RemoveJLPT(string level) => JLPTLevels.Remove(level);

    public void AddMastery(int level) => Add(Masteries, level);

    public void RemoveMastery(int level) => Masteries.Remove(level);

    public void AddTag(WordTagData tag) => Add(Tags, tag);

    public void RemoveTag(WordTagData tag) => Tags.Remove(tag);

    public void AddLearningStatus(LearningStatus status) => Add(LearningStatusList, status);

    public void RemoveLearningStatus(LearningStatus status) => LearningStatusList.Remove(status);

    public void RemoveAllLearningStatus() => LearningStatusList.Clear();

    public override DictionaryEntry[] Apply(DictionaryEntry[] originalList)
    {
        var search = Search == "" ? null : new WordSearch(Search);
        var sorted = SortFilter(originalList.Where(x => GrammarVocabularyFilter(x) && JLPTLevelFilter(x) && TagFilter(x) && MasteryFilter(x)
            && LearningStatusFilter(x) && (search?.Finds(x) ?? true)));
        return [.. search is null ? sorted : sorted.OrderBy(search.GetSearchRelevanceScore)];
    }

    static void Add<T>(List<T> list, T value)
    {
        if (!list.Contains(value)) list.Add(value);
    }

    bool GrammarVocabularyFilter(DictionaryEntry entry) => IsGrammar == IsVocabulary || entry.IsGrammar == IsGrammar;

    bool JLPTLevelFilter(DictionaryEntry entry) => JLPTLevels.Count == 0 || JLPTLevels.Contains(entry.JLPT);

    bool TagFilter(DictionaryEntry entry) => Tags.Count == 0 || entry.Tags.Any(Tags.Contains);

    bool MasteryFilter(DictionaryEntry entry) => Masteries.Count == 0 || (!entry.IsProperNoun && Masteries.Contains(MasteryOf(entry)));

    bool LearningStatusFilter(DictionaryEntry entry)
    {
        if (LearningStatusList.Count == 0) return true;
        if (HasOneStatusEach) return wordSavedData.Get(entry.Key) is { } word && LearningStatusList.Contains(word.GetHighestPriorityLearnStatus());
        var status = wordSavedData.GetLearningStatus(entry.Key);
        // Reviews also ask for the few names that lessons teach.
        return (!entry.IsProperNoun || status != LearningStatus.NotDiscovered) && LearningStatusList.Any(x => status.HasFlag(x));
    }

    IEnumerable<DictionaryEntry> SortFilter(IEnumerable<DictionaryEntry> entries) => SortingType switch
    {
        Sorting.Mastery => entries.Sort(MasteryOf, SortingOrder),
        Sorting.Discovered when SortingOrder == SortingOrder.Asc => entries,
        // The most urgent words have the smallest deadline and are wanted first.
        Sorting.ReviewDueDate => entries.Sort(DeadlineOf, SortingOrder == SortingOrder.Asc ? SortingOrder.Desc : SortingOrder.Asc),
        Sorting.Alphabetical => entries.Sort(static x => x.Reading, SortingOrder),
        _ => entries.Reverse(),
    };

    int MasteryOf(DictionaryEntry entry) => wordSavedData.GetMasteryLevel(entry.Key, isPrevious: false);

    /// <summary>Words for today come before all others, words without a review last.</summary>
    TimeSpan DeadlineOf(DictionaryEntry entry) => wordSavedData.Get(entry.Key) switch
    {
        null => TimeSpan.MaxValue,
        { IsElligibleToReviewToday: true } word => word.ReviewDeadline + TimeSpan.MinValue / 2,
        var word => word.ReviewDeadline,
    };
}
