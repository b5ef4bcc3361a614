using Zentoria.Dictionary.Review;
using Zentoria.Interface.Localization;

namespace Zentoria.Exams.Reviews;

/// <summary>Names the button for what it begins: after a review the words that wait next, after any other test the same again.</summary>
public sealed class TestReplayTextView : ReviewText
{
    [Authored] LanguageTestVariable _currentTest = null!;

    protected override string TextFor(int today, int behind, LearningPace pace) => _currentTest.Value is SmartTest && today + behind > 0
        ? Counted("Review/More", Math.Min(today > 0 ? today : behind, TestLength))
        : new LocalizedString("Basic/Again");
}
