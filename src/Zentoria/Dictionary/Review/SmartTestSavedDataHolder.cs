using Zentoria.Save.Holders;

namespace Zentoria.Dictionary.Review;

public sealed class SerializableSmartTestSavedData
{
    /// <summary>How many smart tests were done.</summary>
    public int S;
}

public sealed class SmartTestSavedDataHolder : JsonBasedSaveData<SerializableSmartTestSavedData>
{
    readonly Subject<Unit> onSmartTestDone = new();
    int smartTestCount;

    public int SmartTestCount => smartTestCount;
    public Observable<Unit> OnSmartTestDone => onSmartTestDone;

    public void IncrementSmartTest(int delta)
    {
        smartTestCount += delta;
        if (delta > 0) onSmartTestDone.OnNext(Unit.Default);
        Save();
    }

    protected override void ClearContent() => smartTestCount = 0;

    protected override void Load(SerializableSmartTestSavedData record) => smartTestCount = record.S;

    protected override SerializableSmartTestSavedData ToSerializableData() => new() { S = smartTestCount };
}
