using Zentoria.Save.Holders;

namespace Zentoria.Game.Stamps;

public sealed class SerializableHankoSaveData
{
    /// <summary>Keys of the stamps, the first one first.</summary>
    public string[]? H;
}

/// <summary>The stamps that the player has.</summary>
public sealed class HankoSavedDataHolder : JsonBasedSaveData<SerializableHankoSaveData>
{
    readonly List<string> _hanko = [];
    readonly Subject<HankoData> _onHankoUnlocked = new();

    public Observable<HankoData> OnHankoUnlocked => _onHankoUnlocked;
    public int Count => _hanko.Count;

    public bool IsUnlocked(HankoData hanko) => _hanko.Contains(hanko.Key);

    public void Unlock(HankoData hanko, bool save)
    {
        if (IsUnlocked(hanko)) return;
        _hanko.Add(hanko.Key);
        _onHankoUnlocked.OnNext(hanko);
        if (save) Save();
    }

    protected override void ClearContent() => _hanko.Clear();

    protected override void Load(SerializableHankoSaveData record) => _hanko.AddRange(record.H ?? []);

    protected override SerializableHankoSaveData ToSerializableData() => new() { H = [.. _hanko.Distinct()] };
}
