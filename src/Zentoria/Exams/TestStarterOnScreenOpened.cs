using Zentoria.Exams.Reviews;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;

namespace Zentoria.Exams;

/// <summary>
/// Starts the prepared test when its screen opens. A smart test that was left open goes on where it was; of any other what was answered still counts.
/// </summary>
[Requires(typeof(TestDataContainer))]
[Requires(typeof(UIScreenDisplayer))]
public sealed class TestStarterOnScreenOpened : Component
{
    [Authored] LanguageTestVariable _currentTest = null!;

    TestDataContainer testData = null!;

    protected override void OnCreated()
    {
        testData = Get<TestDataContainer>()!;
        Get<TestElementsDueDateUpdater>()?.JourneyEnds.Subscribe(_ => LeaveTest()).AddTo(this);
        LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => LeaveTest()).AddTo(this);
        Get<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => x).Quiet(1).Subscribe(_ => StartTest()).AddTo(this);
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

    /// <summary>Its questions stay in their language, and the next journey must not learn what was answered on this one.</summary>
    void LeaveTest()
    {
        KeepAnswers();
        testData.SetTest(null);
    }

    void KeepAnswers()
    {
        if (testData.IsTestRunning) Get<TestElementsDueDateUpdater>()?.UpdateDueDateOfTestedElements();
    }
}
