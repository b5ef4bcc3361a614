using Zentoria.Save.Holders;

namespace Zentoria.Story.Talks;

public sealed class SerializableHeardTalksSavedData
{
    [Authored] public string[]? T = [];
    /// <summary>Small scenes and explanations that a talk has called, until the player has had them.</summary>
    [Authored] public string[]? C = [];
}

/// <summary>Which talks and small scenes the player heard to their end, as <c>takamatsu/breakfast</c>, in that order.</summary>
public sealed class HeardTalksSavedDataHolder : JsonBasedSaveData<SerializableHeardTalksSavedData>
{
    readonly OrderedDictionary<string, bool> heard = [];
    readonly List<string> called = [];

    public IEnumerable<string> Heard => heard.Keys;
    public IReadOnlyList<string> Called => called;

    public bool HasHeard(string talk) => heard.ContainsKey(talk);

    public void Add(string talk)
    {
        if (heard.TryAdd(talk, true) | called.Remove(talk)) Save();
    }

    /// <summary>Whoever leaves the game before it was time for the scene finds it when coming back.</summary>
    public void Call(string scene)
    {
        if (called.Contains(scene)) return;
        called.Add(scene);
        Save();
    }

    public void CallOff(string scene)
    {
        if (called.Remove(scene)) Save();
    }

    protected override void ClearContent()
    {
        heard.Clear();
        called.Clear();
    }

    protected override void Load(SerializableHeardTalksSavedData record)
    {
        foreach (var talk in record.T ?? []) heard.TryAdd(talk, true);
        called.AddRange(record.C ?? []);
    }

    protected override SerializableHeardTalksSavedData ToSerializableData() => new() { T = [.. heard.Keys], C = [.. called] };
}
