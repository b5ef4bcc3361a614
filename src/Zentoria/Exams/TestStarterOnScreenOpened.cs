using Zentoria.Dictionary.Review;
using Zentoria.Exams.Reviews;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams;

/// <summary>
/// Starts the prepared test when its screen opens. A smart test that was left open goes on where it was; of any other what was answered still counts.
/// </summary>
[Requires(typeof(TestDataContainer))]
[Requires(typeof(UIScreenDisplayer))]
public sealed class TestStarterOnScreenOpened : Component
{
    [Authored] LanguageTestVariable _currentTest = null!;
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;

    TestDataContainer testData = null!;

    protected override void OnCreated()
    {
        testData = Get<TestDataContainer>()!;
        Get<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => x).Quiet(1).Subscribe(_ => StartTest()).AddTo(this);
        // What is left of a test speaks the old language, may ask to listen, and is no business of another journey.
        LanguageOptions.Instance.OnLanguageChanged.Merge(AccessibilityOptions.Instance.HearingImpairedMode.Property.Changes.AsUnitObservable())
            .Merge(_wordsDueDate.OnDataUnload).Subscribe(_ => EndTest()).AddTo(this);
    }

    protected override void OnDestroyed() => KeepAnswers();

    public void StartTest()
    {
        if (ShouldContinueCurrentSmartTest())
        {
            testData.ResumeTest();
            return;
        }
        KeepAnswers();
        testData.SetTest(_currentTest.Value);
        testData.StartTest();
    }

    public bool ShouldContinueCurrentSmartTest() => testData is { IsTestRunning: true, CurrentTest.Value: SmartTest } && _currentTest.Value is SmartTest;

    void EndTest()
    {
        KeepAnswers();
        testData.SetTest(null);
    }

    void KeepAnswers()
    {
        if (testData.IsTestRunning) Get<TestElementsDueDateUpdater>()?.UpdateDueDateOfTestedElements();
    }
}
