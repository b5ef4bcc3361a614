using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;

namespace Zentoria.Dictionary.Review;

/// <summary>Counts down to the next word that is due. Empty while one is due already.</summary>
public sealed class NextReviewTimeTextView : BasicText
{
    const string localizationKey = "Screen/Book/NextReviewIn";

    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    readonly SerialDisposable disposable = new();

    protected override void OnEnabled()
    {
        var duration = GetNextReviewDuration();
        SetText(GetText(duration));
        disposable.Disposable = duration < TimeSpan.Zero ? null : CreateCountDownObservable(duration).Subscribe(x => SetText(GetText(x)));
    }

    protected override void OnDisabled() => disposable.Disposable = null;

    public TimeSpan GetNextReviewDuration() => _wordsDueDate.GetClosestReviewDeadline();

    public string GetText(TimeSpan timeSpan) =>
        timeSpan < TimeSpan.FromSeconds(1) ? "" : new LocalizedString(localizationKey).Replace("#VALUE", timeSpan.ToLocalizedString(_currentLanguage.Value!));

    /// <summary>The nearer the end, the finer the steps; they are chosen once.</summary>
    public static Observable<TimeSpan> CreateCountDownObservable(TimeSpan duration)
    {
        var step = duration <= TimeSpan.FromMinutes(60)
            ? TimeSpan.FromSeconds(1)
            : duration <= TimeSpan.FromHours(24) ? TimeSpan.FromMinutes(1) : TimeSpan.FromHours(1);
        return Observable.Timer(TimeSpan.Zero, step).Select((_, n) => duration - step * n).TakeWhile(static x => x >= TimeSpan.Zero);
    }
}
