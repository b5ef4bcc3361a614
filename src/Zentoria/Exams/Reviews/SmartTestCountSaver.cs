using Zentoria.Dictionary.Review;

namespace Zentoria.Exams.Reviews;

/// <summary>Counts the smart tests of the screen it is on.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class SmartTestCountSaver : Component
{
    [Authored] SmartTestSavedDataHolder _smartTestSavedData = null!;

    protected override void OnStart() =>
        Get<TestDataContainer>()!.OnTestFinished.Where(static x => x is SmartTest).Subscribe(_ => _smartTestSavedData.IncrementSmartTest(1)).AddTo(this);
}
