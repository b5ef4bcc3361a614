using Zentoria.Dictionary.Review;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Reviews;

/// <summary>Counts the smart tests of the screen it is on.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class SmartTestCountSaver : Component
{
    [Authored] SmartTestSavedDataHolder _smartTestSavedData = null!;

    protected override void OnStart() =>
        Get<TestDataContainer>()!.OnTestFinished.Where(static x => x is SmartTest).Subscribe(_ => _smartTestSavedData.IncrementSmartTest(1)).AddTo(this);
}

/// <summary>Fires after a smart test that was answered to its end.</summary>
public sealed class TriggerAfterSmartTestCompleted : BaseTrigger
{
    protected override void OnStart() => TestEvents.Instance.OnTestFinished.Where(static x => x is SmartTest && x.AreAllQuestionsAnswered()).Subscribe(_ => Trigger()).AddTo(this);
}
