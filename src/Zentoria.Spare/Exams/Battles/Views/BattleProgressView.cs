using Zentoria.Interface.Widgets;

namespace Zentoria.Exams.Battles.Views;

/// <summary>A row of pictures that fill up with the questions that are done. Those a short battle has no use for are hidden.</summary>
public sealed class BattleProgressView : Component
{
    List<ProgressStepFiniteView> progressStepViews = [];

    int StepsOfOne => progressStepViews[0].MaxValueAllowed;

    public void InitMaxValues(LanguageTest test)
    {
        var remaining = test.TotalQuestions;
        foreach (var view in progressStepViews)
        {
            view.Object.Active = remaining > 0;
            if (remaining > 0)
            {
                view.SetMax(Math.Min(StepsOfOne, remaining));
                view.SetValue(0);
            }
            remaining -= StepsOfOne;
        }
    }

    public void SetValue(int value)
    {
        foreach (var view in progressStepViews)
        {
            view.SetValue(Math.Max(value, 0));
            value -= StepsOfOne;
        }
    }

    protected override void OnCreated()
    {
        progressStepViews = Object.GetAllInChildren<ProgressStepFiniteView>(includeInactive: true);
        var testData = GetInParents<TestDataContainer>()!;
        testData.CurrentTest.Subscribe(test =>
        {
            if (test is not null) InitMaxValues(test);
        }).AddTo(this);
        testData.LastAnswer.Subscribe(answer =>
        {
            if (answer is not null) SetValue(testData.CurrentTest.Value!.GetUniqueQuestionFinishedCount());
        }).AddTo(this);
    }
}
