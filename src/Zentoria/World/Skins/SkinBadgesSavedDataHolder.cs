using Zentoria.Save.Holders;

namespace Zentoria.World.Skins;

public sealed class SerializableSkinBadgesSavedData
{
    [Authored] public string[]? B = [];
}

/// <summary>What the player found to wear and has not put on yet.</summary>
public sealed class SkinBadgesSavedDataHolder : JsonBasedSaveData<SerializableSkinBadgesSavedData>
{
    readonly ObservableList<string> badges = new();

    public ObservableList<string> Badges => badges;

    public void AddBadge(SkinElementData element) => AddBadge(element.Key);

    public void AddBadge(string key)
    {
        if (badges.Contains(key)) return;
        badges.Add(key);
        Save();
    }

    public void MarkAsSeen(SkinElementData element) => MarkAsSeen(element.Key);

    public void MarkAsSeen(string key)
    {
        if (badges.Remove(key)) Save();
    }

    public bool HasBadge(SkinElementData? element) => element != null && badges.Contains(element.Key);

    protected override void ClearContent() => badges.Clear();

    protected override void Load(SerializableSkinBadgesSavedData record)
    {
        foreach (var key in record.B ?? []) badges.Add(key);
    }

    protected override SerializableSkinBadgesSavedData ToSerializableData() => new() { B = [.. badges] };
}
