using Zentoria.Toolkit.Pause;

namespace Zentoria.Dictionary.Review;

/// <summary>Who comes back to the game on another day finds that day's words.</summary>
public sealed class DailyReviewRefresher : Component
{
    [Authored] LearningWordsSaveDataHolder _learningWordsSavedData = null!;

    protected override void OnStart() => ApplicationFocusEventsHandler.Instance?.ApplicationLooseFocusObservable
        .Where(static left => !left).Subscribe(_ => _learningWordsSavedData.RefreshWordsToReviewTodayIfNeeded()).AddTo(this);
}
