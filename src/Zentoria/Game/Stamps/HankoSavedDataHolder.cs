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
    readonly List<string> hanko = [];
    readonly Subject<HankoData> onHankoUnlocked = new();

    public Observable<HankoData> OnHankoUnlocked => onHankoUnlocked;
    public int Count => hanko.Count;

    public bool IsUnlocked(HankoData hanko) => this.hanko.Contains(hanko.Key);

    public void Unlock(HankoData hanko, bool save)
    {
        if (IsUnlocked(hanko)) return;
        this.hanko.Add(hanko.Key);
        onHankoUnlocked.OnNext(hanko);
        if (save) Save();
    }

    protected override void ClearContent() => hanko.Clear();

    protected override void Load(SerializableHankoSaveData record) => hanko.AddRange(record.H ?? []);

    protected override SerializableHankoSaveData ToSerializableData() => new() { H = [.. hanko.Distinct()] };
}
