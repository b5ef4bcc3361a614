/*
 * Holds one id per record: Load takes it from a saved record, with null read as empty, and
 * LoadDefaultData generates a new one.
 */
using Zentoria.Save.Holders;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Save.Player;

public sealed class SerializablePlayerIdData
{
    public string? I = "";
}

/// <summary>Made with the slot and kept with it.</summary>
public sealed class PlayerIdSavedData : JsonBasedSaveData<SerializablePlayerIdData>
{
    public string Id { get; set; } = "";

    protected override void ClearContent() => Id = "";

    protected override void Load(SerializablePlayerIdData record) => Id = record.I ?? "";

    protected override SerializablePlayerIdData ToSerializableData() => new() { I = Id };

    protected override void LoadDefaultData()
    {
        Id = Utils.GenerateUniqueId(limitSize: false);
        // Saved at once, so the generated id is there for later loads.
        Save();
    }
}
