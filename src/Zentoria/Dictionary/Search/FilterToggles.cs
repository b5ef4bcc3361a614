using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Search;

public sealed class DictionaryEntrySortFilterToggle : FilterToggle<DictionaryEntryFilter>
{
    [Authored] DictionaryEntryFilter.Sorting _sorting = default;
    [Authored] SortingOrder _sortingOrder = default;

    protected override bool IsChosen(DictionaryEntryFilter filter) => filter.SortingType == _sorting && filter.SortingOrder == _sortingOrder;

    protected override void Choose(DictionaryEntryFilter filter, bool isChosen)
    {
        if (!isChosen) return;
        filter.SetSorting(_sorting);
        filter.SetSortingOrder(_sortingOrder);
    }
}

public sealed class IsGrammarFilterToggle : FilterToggle<DictionaryEntryFilter>
{
    [Authored] bool _isGrammar = false;

    protected override bool IsChosen(DictionaryEntryFilter filter) => _isGrammar ? filter.IsGrammar : filter.IsVocabulary;

    protected override void Choose(DictionaryEntryFilter filter, bool isChosen)
    {
        if (_isGrammar) filter.SetIsGrammar(isChosen);
        else filter.SetIsVocabulary(isChosen);
    }
}

public sealed class JLPTFilterToggle : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, string>
{
    [Authored] string _jlpt = "";

    protected override ReadOnlyValue<string[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingJLPTLevels;

    protected override bool IsOffered(string[] existing) => existing.Contains(_jlpt);

    protected override bool IsChosen(DictionaryEntryFilter filter) => filter.JLPTLevels.Contains(_jlpt);

    protected override void Choose(DictionaryEntryFilter filter, bool isChosen)
    {
        if (isChosen) filter.AddJlpt(_jlpt);
        else filter.RemoveJLPT(_jlpt);
    }
}

public sealed class MasteryFilterToggle : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, int>
{
    [Authored] int _mastery = 0;

    protected override bool IsForgottenWhenHidden => true;

    protected override ReadOnlyValue<int[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingMasteries;

    protected override bool IsOffered(int[] existing) => existing.Contains(_mastery);

    protected override bool IsChosen(DictionaryEntryFilter filter) => filter.Masteries.Contains(_mastery);

    protected override void Choose(DictionaryEntryFilter filter, bool isChosen)
    {
        if (isChosen) filter.AddMastery(_mastery);
        else filter.RemoveMastery(_mastery);
    }
}

public sealed class LearningStatusFilterToggle : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, LearningStatus>, ILearningStatus
{
    [Authored] LearningStatus _learningStatus = default;

    public LearningStatus LearningStatus => _learningStatus;

    protected override bool IsForgottenWhenHidden => true;

    protected override ReadOnlyValue<LearningStatus[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingLearningStatus;

    protected override bool IsOffered(LearningStatus[] existing) => existing.Any(x => x.HasFlag(_learningStatus));

    protected override bool IsChosen(DictionaryEntryFilter filter) => filter.LearningStatusList.Contains(_learningStatus);

    protected override void Choose(DictionaryEntryFilter filter, bool isChosen)
    {
        if (isChosen) filter.AddLearningStatus(_learningStatus);
        else filter.RemoveLearningStatus(_learningStatus);
    }
}

/// <summary>The tag stands in the container beside it.</summary>
[Requires(typeof(WordTagDataContainer))]
public sealed class DictionaryEntryTagFilterToggle : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, WordTagData>
{
    WordTagData? Tag => Get<WordTagDataContainer>()!.Value;

    protected override ReadOnlyValue<WordTagData[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingTags;

    protected override bool IsOffered(WordTagData[] existing) => Tag is { } tag && existing.Contains(tag);

    protected override bool IsChosen(DictionaryEntryFilter filter) => Tag is { } tag && filter.Tags.Contains(tag);

    protected override void Choose(DictionaryEntryFilter filter, bool isChosen)
    {
        if (Tag is not { } tag) return;
        if (isChosen) filter.AddTag(tag);
        else filter.RemoveTag(tag);
    }
}

/// <summary>A toggle for each tag of the list.</summary>
public sealed class DictionaryFilterTagToggleInstancier : Component
{
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;

    readonly List<WordTagDataContainer> _instantiatedTags = [];

    protected override void OnStart() => GetInParents<DictionaryEntryExistingsFilterDataContainer>()!.ExistingTags.Subscribe(ShowTags).AddTo(this);

    void ShowTags(WordTagData[] tags)
    {
        for (var i = 0; i < Math.Max(tags.Length, _instantiatedTags.Count); i++)
        {
            if (i == _instantiatedTags.Count) _instantiatedTags.Add(SceneObject.Instantiate(_template, _container).Get<WordTagDataContainer>()!);
            _instantiatedTags[i].SetValue(tags.ElementAtOrDefault(i));
        }
    }
}

/// <summary>Levels are offered when there is more than one.</summary>
public sealed class JLPTFilterDisplayer : WidgetWithContent
{
    protected override void OnStart() =>
        GetInParents<DictionaryEntryExistingsFilterDataContainer>()!.ExistingJLPTLevels.Subscribe(x => Show(x.Length > 1)).AddTo(this);
}
