using Zentoria.Dictionary.Words;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

/// <summary>Marks the words whose review has just counted.</summary>
public sealed class DictionaryEntryReviewProgressDisplayer : WidgetWithContent
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDates = null!;

    protected override void OnStart() =>
        GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(x => Show(x is not null && ShouldShow(_wordsDueDates.Get(x.Key)))).AddTo(this);

    public static bool ShouldShow(WordToLearn? word) => word?.RecentlyEarntMasteryPoint() ?? false;
}

/// <summary>How many words wait today.</summary>
public sealed class WordsDueTodayTextView : BasicText
{
    const string dueKey = "Review/Due", nothingDueKey = "Review/NothingDue";

    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;

    protected override void OnEnabled()
    {
        var count = _wordsDueDate.GetWordsToReviewTodayTotalCount();
        SetText(count == 0 ? new LocalizedString(nothingDueKey) : new LocalizedString(dueKey).Replace("#VALUE", count.ToCultureString()));
    }
}
