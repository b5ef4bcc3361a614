using Zentoria.Save.Holders;

namespace Zentoria.Story.Talks;

public sealed class SerializableHeardTalksSavedData
{
    [Authored] public string[]? T = [];
}

/// <summary>Which talks the player heard to their end, as <c>takamatsu/breakfast</c>.</summary>
public sealed class HeardTalksSavedDataHolder : JsonBasedSaveData<SerializableHeardTalksSavedData>
{
    readonly HashSet<string> heard = [];

    public bool HasHeard(string talk) => heard.Contains(talk);

    public void Add(string talk)
    {
        if (heard.Add(talk)) Save();
    }

    protected override void ClearContent() => heard.Clear();

    protected override void Load(SerializableHeardTalksSavedData record) => heard.UnionWith(record.T ?? []);

    protected override SerializableHeardTalksSavedData ToSerializableData() => new() { T = [.. heard] };
}
