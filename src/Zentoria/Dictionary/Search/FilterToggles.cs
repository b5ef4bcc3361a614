using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Filters;
using Zentoria.Interface.Widgets;

namespace Zentoria.Dictionary.Search;

public sealed class DictionaryEntrySortFilterToggle : SortFilterToggle<DictionaryEntryFilter, DictionaryEntryFilter.Sorting>;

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

    protected override string Value => _jlpt;

    protected override ReadOnlyValue<string[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingJLPTLevels;

    protected override ICollection<string> Chosen(DictionaryEntryFilter filter) => filter.JLPTLevels;

    protected override void Add(DictionaryEntryFilter filter, string value) => filter.AddJlpt(value);

    protected override void Remove(DictionaryEntryFilter filter, string value) => filter.RemoveJLPT(value);
}

public sealed class MasteryFilterToggle : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, int>
{
    [Authored] int _mastery = 0;

    protected override int Value => _mastery;

    protected override bool IsForgottenWhenHidden => true;

    protected override ReadOnlyValue<int[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingMasteries;

    protected override ICollection<int> Chosen(DictionaryEntryFilter filter) => filter.Masteries;

    protected override void Add(DictionaryEntryFilter filter, int value) => filter.AddMastery(value);

    protected override void Remove(DictionaryEntryFilter filter, int value) => filter.RemoveMastery(value);
}

public sealed class LearningStatusFilterToggle
    : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, LearningStatus>, ILearningStatus
{
    [Authored] LearningStatus _learningStatus = default;

    public LearningStatus LearningStatus => _learningStatus;

    protected override LearningStatus Value => _learningStatus;

    protected override bool IsForgottenWhenHidden => true;

    protected override ReadOnlyValue<LearningStatus[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingLearningStatus;

    protected override ICollection<LearningStatus> Chosen(DictionaryEntryFilter filter) => filter.LearningStatusList;

    protected override void Add(DictionaryEntryFilter filter, LearningStatus value) => filter.AddLearningStatus(value);

    protected override void Remove(DictionaryEntryFilter filter, LearningStatus value) => filter.RemoveLearningStatus(value);

    /// <summary>A word can be in several states at once.</summary>
    protected override bool IsOffered(LearningStatus[] existing) => existing.Any(x => x.HasFlag(_learningStatus));
}

/// <summary>Stands for all words beside the toggles of single states, also once the last word of a chosen state has left it.</summary>
[Requires(typeof(Toggle))]
public sealed class AnyLearningStatusToggle : Component
{
    protected override void OnStart() => GetInParents<DictionaryEntryFilterDataContainer>()!.Property
        .Where(static x => x is { LearningStatusList.Count: 0 }).Subscribe(_ => Get<Toggle>()!.SetWithoutNotify(true)).AddTo(this);
}

[Requires(typeof(WordTagDataContainer))]
public sealed class DictionaryEntryTagFilterToggle : ExistingValueFilterToggle<DictionaryEntryFilter, DictionaryEntryExistingsFilterDataContainer, WordTagData>
{
    protected override WordTagData? Value => Get<WordTagDataContainer>()!.Value;

    protected override ReadOnlyValue<WordTagData[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingTags;

    protected override ICollection<WordTagData> Chosen(DictionaryEntryFilter filter) => filter.Tags;

    protected override void Add(DictionaryEntryFilter filter, WordTagData value) => filter.AddTag(value);

    protected override void Remove(DictionaryEntryFilter filter, WordTagData value) => filter.RemoveTag(value);
}

public sealed class DictionaryFilterTagToggleInstancier
    : FilterToggleInstantiator<DictionaryEntryExistingsFilterDataContainer, WordTagDataContainer, WordTagData>
{
    protected override ReadOnlyValue<WordTagData[]> Existing(DictionaryEntryExistingsFilterDataContainer values) => values.ExistingTags;
}

/// <summary>Levels are offered when there is more than one.</summary>
public sealed class JLPTFilterDisplayer : WidgetWithContent
{
    protected override void OnStart() =>
        GetInParents<DictionaryEntryExistingsFilterDataContainer>()!.ExistingJLPTLevels.Subscribe(x => Show(x.Length > 1)).AddTo(this);
}
