using Zentoria.Engine.Content.Maps;
using Zentoria.Save.Holders;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>Somebody who is not where the story has them: by name, where they stand, and what they wear.</summary>
public sealed class Stray
{
    public string N = "";
    public float X;
    public float Y;
    public Direction2D D;
    public string? L;
    /// <summary>How much lower they are drawn, on a seat.</summary>
    public float S;
    public MapPosture P;
    /// <summary>They have left.</summary>
    public bool A;
}

public sealed class SerializableStraysSavedData
{
    public string? M;
    public Stray[]? P;
}

/// <summary>Whom the last scene left somewhere else than at home, for as long as the player has not looked away.</summary>
public sealed class StraysSavedDataHolder : JsonBasedSaveData<SerializableStraysSavedData>
{
    string map = "";
    Stray[] people = [];

    public IReadOnlyList<Stray> On(string mapName) => mapName == map ? people : [];

    public void Set(string mapName, Stray[] strays)
    {
        if (people.Length == 0 && strays.Length == 0) return;
        (map, people) = (mapName, strays);
        Save();
    }

    protected override void ClearContent() => (map, people) = ("", []);

    protected override void Load(SerializableStraysSavedData record) => (map, people) = (record.M ?? "", record.P ?? []);

    protected override SerializableStraysSavedData ToSerializableData() => new() { M = map, P = people };
}
