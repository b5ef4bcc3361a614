namespace Zentoria.Story.Quests;

public abstract class QuestSaved(string key)
{
    public string Key => key;

    public bool Equals(Quest quest) => key == quest.Key;
}

public sealed class CompletedQuestData(string key) : QuestSaved(key);

/// <summary>A quest under way. Never changed once others have seen it: progress replaces it by a changed copy.</summary>
public sealed class NotCompletedQuestData(string key, IEnumerable<string>? completedObjectiveKeys = null) : QuestSaved(key)
{
    readonly List<string> completedObjectiveKeys = [.. completedObjectiveKeys ?? []];

    public void CompleteObjective(string key)
    {
        if (!IsObjectiveCompleted(key)) this.completedObjectiveKeys.Add(key);
    }

    public bool IsObjectiveCompleted(string key) => this.completedObjectiveKeys.Contains(key);

    public bool AreAllObjectivesCompleted(Quest quest) => quest.GetObjectives().All(x => IsObjectiveCompleted(x.Key));

    public NotCompletedQuestData Clone() => new(Key, this.completedObjectiveKeys);

    public SerializableRunningQuestData ToSerializable() => new() { K = Key, O = [.. this.completedObjectiveKeys] };

    public static NotCompletedQuestData FromSerializable(SerializableRunningQuestData record) => new(record.K ?? "", record.O);
}

public sealed class SerializableQuestSaveData
{
    /// <summary>Quests under way, in the order in which they began.</summary>
    public SerializableRunningQuestData[]? R;
    /// <summary>Keys of the completed quests, the oldest first.</summary>
    public string[]? C;
}

public sealed class SerializableRunningQuestData
{
    public string? K;
    /// <summary>Keys of the completed objectives.</summary>
    public string[]? O;
}
