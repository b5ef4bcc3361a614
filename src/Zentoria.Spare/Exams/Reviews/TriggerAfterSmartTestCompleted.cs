using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Reviews;

/// <summary>Fires after a smart test that was answered to its end.</summary>
public sealed class TriggerAfterSmartTestCompleted : BaseTrigger
{
    protected override void OnStart() =>
        TestEvents.Instance.OnTestFinished.Where(static x => x is SmartTest && x.AreAllQuestionsAnswered()).Subscribe(_ => Trigger()).AddTo(this);
}
