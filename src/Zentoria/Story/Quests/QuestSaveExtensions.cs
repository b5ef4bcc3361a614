namespace Zentoria.Story.Quests;

/// <summary>Reads and changes the quests of any slot in its file, for saves of earlier versions. The holder itself does not change.</summary>
public static class QuestSaveExtensions
{
    public static bool IsQuestCompleted(this QuestSaveDataHolder holder, string folder, Quest completedQuest) =>
        holder.ReadData(folder)?.C?.Contains(completedQuest.Key) ?? false;

    public static bool IsQuestObjectiveCompleted(this QuestSaveDataHolder holder, string folder, QuestObjective objective, Quest quest)
    {
        if (holder.ReadData(folder) is not { } record) return false;
        return Completed(record).Contains(quest.Key) || (Array.Find(Running(record), x => x.K == quest.Key)?.O?.Contains(objective.Key) ?? false);
    }

    public static void StartQuestIfNeeded(this QuestSaveDataHolder holder, string folder, Quest quest)
    {
        var record = holder.ReadData(folder) ?? new();
        if (!Completed(record).Contains(quest.Key)) Start(holder, folder, record, quest);
    }

    public static void StartQuestIfOtherIsCompleted(this QuestSaveDataHolder holder, string folder, Quest completedQuest, Quest newQuest)
    {
        if (holder.ReadData(folder) is { } record && Completed(record).Contains(completedQuest.Key)) Start(holder, folder, record, newQuest);
    }

    /// <param name="previousQuest">The quest takes its place behind this one, else at the end.</param>
    public static void CompleteQuestIfNeeded(this QuestSaveDataHolder holder, string folder, Quest quest, Quest? previousQuest = null)
    {
        var record = holder.ReadData(folder) ?? new();
        var completed = Completed(record).ToList();
        if (completed.Contains(quest.Key)) return;
        var previous = previousQuest is null ? -1 : completed.IndexOf(previousQuest.Key);
        completed.Insert(previous < 0 ? completed.Count : previous + 1, quest.Key);
        holder.WriteData(folder, new() { C = [.. completed], R = Without(record, quest) });
    }

    public static void RemoveQuestIfStartedOrCompleted(this QuestSaveDataHolder holder, string folder, Quest quest)
    {
        if (holder.ReadData(folder) is not { } record) return;
        if (Completed(record).Contains(quest.Key)) holder.WriteData(folder, new() { C = [.. Completed(record).Where(x => x != quest.Key)], R = record.R });
        else if (Without(record, quest) is var others && others.Length < Running(record).Length) holder.WriteData(folder, new() { C = record.C, R = others });
    }

    static void Start(QuestSaveDataHolder holder, string folder, SerializableQuestSaveData record, Quest quest)
    {
        if (Array.Exists(Running(record), x => x.K == quest.Key)) return;
        holder.WriteData(folder, new() { C = record.C, R = [.. Running(record), new() { K = quest.Key, O = [] }] });
    }

    static string[] Completed(SerializableQuestSaveData record) => record.C ?? [];

    static SerializableRunningQuestData[] Running(SerializableQuestSaveData record) => record.R ?? [];

    static SerializableRunningQuestData[] Without(SerializableQuestSaveData record, Quest quest) => Array.FindAll(Running(record), x => x.K != quest.Key);
}
