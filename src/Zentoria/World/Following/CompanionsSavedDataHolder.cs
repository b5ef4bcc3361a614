using Zentoria.Save.Holders;

namespace Zentoria.World.Following;

public sealed class SerializableCompanionsSavedData
{
    [Authored] public string[]? C = [];
}

/// <summary>Who goes along with the player, from place to place.</summary>
public sealed class CompanionsSavedDataHolder : JsonBasedSaveData<SerializableCompanionsSavedData>
{
    readonly List<string> companions = [];

    public IReadOnlyList<string> Companions => companions;

    public bool IsWith(string who) => companions.Contains(who);

    public void Set(string who, bool isWith)
    {
        if (IsWith(who) == isWith) return;
        if (isWith) companions.Add(who);
        else companions.Remove(who);
        Save();
    }

    protected override void ClearContent() => companions.Clear();

    protected override void Load(SerializableCompanionsSavedData record) => companions.AddRange(record.C ?? []);

    protected override SerializableCompanionsSavedData ToSerializableData() => new() { C = [.. companions] };
}
