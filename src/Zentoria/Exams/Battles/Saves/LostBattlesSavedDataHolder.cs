using Zentoria.Save.Holders;

namespace Zentoria.Exams.Battles.Saves;

/// <summary>The battles that were lost at least once: people remember.</summary>
public sealed class LostBattlesSavedDataHolder : JsonBasedSaveData<SerializableLostBattles>
{
    readonly HashSet<string> lost = [];

    public bool HasLost(string battle) => lost.Contains(battle);

    public void Add(string battle)
    {
        if (lost.Add(battle)) Save();
    }

    protected override void ClearContent() => lost.Clear();

    protected override void Load(SerializableLostBattles record) => lost.UnionWith(record.L ?? []);

    protected override SerializableLostBattles ToSerializableData() => new() { L = [.. lost] };
}

public sealed class SerializableLostBattles
{
    [Authored] public string[]? L = null;
}
