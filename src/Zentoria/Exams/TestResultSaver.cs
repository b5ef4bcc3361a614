using Zentoria.Exams.Reviews;

namespace Zentoria.Exams;

/// <summary>Makes a finished test count: first as reviews of its words, then as the result that is shown.</summary>
[Requires(typeof(TestDataContainer))]
[Requires(typeof(TestElementsDueDateUpdater))]
public class TestResultSaver : Component
{
    protected TestDataContainer _testData = null!;
    TestElementsDueDateUpdater dueDateUpdater = null!;

    protected override void OnCreated() => (_testData, dueDateUpdater) = (Get<TestDataContainer>()!, Get<TestElementsDueDateUpdater>()!);

    protected override void OnStart() => _testData.OnTestFinished.Subscribe(OnTestFinished).AddTo(this);

    protected virtual void OnTestFinished(LanguageTest test)
    {
        dueDateUpdater.UpdateDueDateOfTestedElements();
        _testData.SetTestResult(new LanguageTestResult(test));
    }
}
