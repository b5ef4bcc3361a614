using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Search;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts.DropDowns;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Statistics;

/// <summary>The words that the statistics of single words begin with.</summary>
public sealed class WordLearnStatusSelectionVariable : DataAsset
{
    public bool SelectAll { get; private set; } = true;
    public LearningStatus LearningStatus { get; private set; }

    public void SetSelectAll(bool selectAll) => SelectAll = selectAll;

    public void SetLearningStatus(LearningStatus status) => LearningStatus = status;
}

public sealed class OpenWordStatsScreenButton : BasicButton, ILearningStatus
{
    [Authored] bool _allStatus = false;
    [Authored] LearningStatus _status = default;
    [Authored] UIScreen _statsScreen = null!;
    [Authored] WordLearnStatusSelectionVariable _statusVariable = null!;

    public LearningStatus LearningStatus => _status;

    protected override void ClickAction()
    {
        _statusVariable.SetSelectAll(_allStatus);
        _statusVariable.SetLearningStatus(_status);
        _statsScreen.OpenWithReplace();
    }
}

/// <summary>Narrows the list above down to the words of one status. Only what there is can be chosen.</summary>
public sealed class WordLearnStatusDropdown : BaseDropdown
{
    const string allKey = "Basic/All";

    static readonly LearningStatus[] LearningStatusOrder =
        [LearningStatus.Difficult, LearningStatus.ToReviewToday, LearningStatus.New, LearningStatus.Mastered, LearningStatus.Learning];

    [Authored] LearningStatusDataLibrary _library = null!;
    [Authored] LearningWordsSaveDataHolder _learningWordsSavedData = null!;
    [Authored] WordLearnStatusSelectionVariable _statusVariable = null!;
    [Authored] bool _unselectCurrentWordOnChange = false;

    LearningStatus[] learningStatusInDropdown = [];

    protected override void OnEnabled()
    {
        FillOptions();
        _dropdown.SetWithoutNotify(GetIndexFromVariable());
        base.OnEnabled();
    }

    protected override void OnDropdownValueChanged(int value)
    {
        var filterData = GetInParents<DictionaryEntryFilterDataContainer>()!;
        if (filterData.Value is not { } filter) return;
        filter.HasOneStatusEach = true;
        filter.RemoveAllLearningStatus();
        if (value > 0) filter.AddLearningStatus(learningStatusInDropdown[value - 1]);
        filterData.ApplyCurrentFilter();
        if (_unselectCurrentWordOnChange) GetInParents<WordListDataContainer>()!.UnSelectWord();
    }

    void FillOptions()
    {
        var counts = LearningStatusOrder.Select(x => (Status: x, Count: _learningWordsSavedData.GetElementsCount(x, allowOverlap: false)))
            .Where(static x => x.Count > 0).ToArray();
        learningStatusInDropdown = Array.ConvertAll(counts, static x => x.Status);
        SetOptions([$"{new LocalizedString(allKey)} ({_learningWordsSavedData.Count.ToCultureString()})",
            .. counts.Select(x => $"{_library.GetLabel(x.Status)} ({x.Count.ToCultureString()})")]);
    }

    /// <summary>All words when none has the status any more.</summary>
    int GetIndexFromVariable() => _statusVariable.SelectAll ? 0 : Array.IndexOf(learningStatusInDropdown, _statusVariable.LearningStatus) + 1;
}
