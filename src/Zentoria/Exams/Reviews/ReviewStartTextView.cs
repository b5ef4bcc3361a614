using Zentoria.Dictionary.Review;
using Zentoria.Interface.Localization;

namespace Zentoria.Exams.Reviews;

/// <summary>Names the button for what it begins: the review of the day or some words more, or what is left of a review.</summary>
public sealed class ReviewStartTextView : ReviewText
{
    const string startKey = "Review/Start", goOnKey = "Review/GoOn", moreKey = "Review/More";

    protected override string TextFor(int today, int behind, LearningPace pace) =>
        App.Current.Scenes.FindComponent<TestStarterOnScreenOpened>()?.ShouldContinueCurrentSmartTest() == true ? new LocalizedString(goOnKey)
        : today == 0 && behind > 0 ? Counted(moreKey, Math.Min(behind, TestLength))
        : new LocalizedString(startKey);
}
