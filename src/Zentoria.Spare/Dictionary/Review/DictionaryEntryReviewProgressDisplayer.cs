using Zentoria.Dictionary.Words;
using Zentoria.Interface.Widgets;

namespace Zentoria.Dictionary.Review;

/// <summary>Marks the words whose review has just counted.</summary>
public sealed class DictionaryEntryReviewProgressDisplayer : WidgetWithContent
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDates = null!;

    protected override void OnStart() =>
        GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(x => Show(x is not null && ShouldShow(_wordsDueDates.Get(x.Key)))).AddTo(this);

    public static bool ShouldShow(WordToLearn? word) => word?.RecentlyEarntMasteryPoint() ?? false;
}
