using Zentoria.Exams;
using Zentoria.Save.Holders;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Dictionary.Review;

public sealed class SerializableSmartTestSavedData
{
    /// <summary>How many smart tests were done.</summary>
    public int S;
}

public sealed class SmartTestSavedDataHolder : JsonBasedSaveData<SerializableSmartTestSavedData>
{
    readonly Subject<Unit> _onSmartTestDone = new();
    int _smartTestCount;

    public int SmartTestCount => _smartTestCount;
    public Observable<Unit> OnSmartTestDone => _onSmartTestDone;

    public void IncrementSmartTest(int delta)
    {
        _smartTestCount += delta;
        if (delta > 0) _onSmartTestDone.OnNext(Unit.Default);
        Save();
    }

    protected override void ClearContent() => _smartTestCount = 0;

    protected override void Load(SerializableSmartTestSavedData record) => _smartTestCount = record.S;

    protected override SerializableSmartTestSavedData ToSerializableData() => new() { S = _smartTestCount };
}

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
