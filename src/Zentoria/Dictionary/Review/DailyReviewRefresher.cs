using Zentoria.Toolkit.Pause;

namespace Zentoria.Dictionary.Review;

/// <summary>
/// Whoever comes back to the game on another day finds that day's words, also when it was left running. Whoever begins earlier than the day before finds
/// them as soon as the first ones are due.
/// </summary>
public sealed class DailyReviewRefresher : Component
{
    const float secondsBetweenLooks = 1;

    [Authored] LearningWordsSaveDataHolder _learningWordsSavedData = null!;

    protected override void OnStart()
    {
        ApplicationFocusEventsHandler.Instance?.ApplicationLooseFocusObservable.Where(static left => !left).Subscribe(_ => Refresh()).AddTo(this);
        var today = Today;
        Later.Repeat(secondsBetweenLooks, secondsBetweenLooks, () =>
        {
            if (today == Today && !_learningWordsSavedData.IsFirstWordOfTodayDue) return;
            today = Today;
            Refresh();
        }).AddTo(this);
    }

    static DateTime Today => App.Current.Services.Get<TimeProvider>().GetLocalNow().Date;

    void Refresh() => _learningWordsSavedData.RefreshWordsToReviewTodayIfNeeded();
}
