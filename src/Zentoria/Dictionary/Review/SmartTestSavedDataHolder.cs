using Zentoria.Save.Holders;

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
