using Zentoria.Dictionary.Review;
using Zentoria.Interface.Localization;

namespace Zentoria.Exams.Reviews;

/// <summary>Says after a review that none of today's words is left, though others may wait behind them.</summary>
public sealed class DayReviewedTextView : ReviewText
{
    [Authored] LanguageTestVariable _currentTest = null!;

    protected override string TextFor(int today, int behind, LearningPace pace) =>
        _currentTest.Value is SmartTest && today == 0 ? new LocalizedString("Review/TodayDone") : "";
}
