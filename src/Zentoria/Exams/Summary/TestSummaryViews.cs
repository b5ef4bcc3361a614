using Zentoria.Interface.Texts;

namespace Zentoria.Exams.Summary;

public sealed class TestSummaryMasteryPointsEarntTextView : TestResultMasteryPointsEarntTextView
{
    public override Observable<LanguageTestResult?> GetLanguageTestResultProperty() => GetInParents<TestSummaryDataContainer>()!.TestResult;
}

public sealed class TestSummaryWordCorrectAnswerIndicatorView : TestResultElementAnswerIndicatorView
{
    public override LanguageTestResult? GetTestResult() => GetInParents<TestSummaryDataContainer>()!.TestResult.Value;
}

public sealed class TestSummaryMeaningTextView : TestResultMeaningTextView
{
    public override LanguageTestResult? GetTestResult() => GetInParents<TestSummaryDataContainer>()!.TestResult.Value;
}

/// <summary>How many words were known, or were not.</summary>
public sealed class TestSummaryWordCountTextView : BasicText
{
    [Authored] bool _isWrong = false;

    protected override void OnStart()
    {
        var data = GetInParents<TestSummaryDataContainer>()!;
        data.TestResult.Subscribe(x => SetText($"{data.AnsweredWords.Count(word => x!.MadeMistakeOn(word) == _isWrong)}")).AddTo(this);
    }
}
