using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Display;

namespace Zentoria.Exams.Views;

/// <summary>How much of the test is done.</summary>
public sealed class TestProgressBarView : Component
{
    TestDataContainer testData = null!;

    protected override void OnStart()
    {
        testData = GetInParents<TestDataContainer>()!;
        RefreshView();
        testData.LastAnswer.Changes.Subscribe(_ => RefreshView()).AddTo(this);
        testData.CurrentTest.Changes.Subscribe(_ => RefreshView()).AddTo(this);
    }

    public void RefreshView(int finished, int total) => Get<IProgressBar>()!.SetValue(total == 0 ? 0 : finished / (float)total);

    void RefreshView() => RefreshView(testData.CurrentTest.Value?.GetUniqueQuestionFinishedCount() ?? 0, testData.CurrentTest.Value?.TotalQuestions ?? 0);
}

/// <summary>Tells in numbers how far the test is.</summary>
public sealed class TestProgressTextView : BasicText
{
    protected override void OnStart()
    {
        var data = GetInParents<TestDataContainer>()!;
        data.CurrentQuestion.Subscribe(_ => SetText(data.CurrentTest.Value is { } test
            ? $"{Math.Min(test.GetUniqueQuestionFinishedCount() + 1, test.TotalQuestions)} / {test.TotalQuestions}"
            : "")).AddTo(this);
    }
}
