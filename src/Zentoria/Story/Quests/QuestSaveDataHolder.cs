using Zentoria.Save.Holders;

namespace Zentoria.Story.Quests;

/// <summary>How far the player is in every quest, and which one is followed.</summary>
public sealed partial class QuestSaveDataHolder : JsonBasedSaveData<SerializableQuestSaveData>
{
    [Authored] QuestArrayDataHolder _gameQuestList = null!;

    readonly ObservableList<CompletedQuestData> completedQuests = new();
    readonly ObservableList<NotCompletedQuestData> runningQuests = new();
    readonly ObservableValue<NotCompletedQuestData?> currentQuest = new();
    readonly ObservableValue<QuestObjective?> currentObjective = new();
    readonly Subject<(Quest Quest, QuestObjective Objective)> onObjectiveCompleted = new();
    readonly Subject<Quest> onQuestCompleted = new();
    readonly Subject<Quest> onQuestStarted = new();

    public Observable<(Quest Quest, QuestObjective Objective)> OnObjectiveCompleted => onObjectiveCompleted;
    public Observable<Quest> OnQuestCompleted => onQuestCompleted;
    public Observable<Quest> OnQuestStarted => onQuestStarted;

    public void StartQuest(Quest quest, bool autoSwitchToQuest)
    {
        if (IsQuestCompleted(quest)) return;
        if (!IsStarted(quest))
        {
            AddNotCompletedQuest(new NotCompletedQuestData(quest.Key));
            onQuestStarted.OnNext(quest);
            Save();
        }
        if (autoSwitchToQuest) FollowQuest(quest);
    }

    public void CompleteObjective(Quest quest, QuestObjective objective, bool autoSwitchToQuest)
    {
        if (IsObjectiveCompleted(objective, quest)) return;
        if (!IsStarted(quest)) StartQuest(quest, autoSwitchToQuest);
        // Something that begins with the quest may have completed it already.
        if (GetNotCompletedQuest(quest) is not { } before || before.IsObjectiveCompleted(objective.Key)) return;
        var after = before.Clone();
        after.CompleteObjective(objective.Key);
        if (after.AreAllObjectivesCompleted(quest)) EndQuest(quest, before);
        else Replace(before, after, autoSwitchToQuest);
        onObjectiveCompleted.OnNext((quest, objective));
        Save();
    }

    public void CompleteQuest(Quest quest, bool save)
    {
        if (IsQuestCompleted(quest)) return;
        foreach (var objective in quest.GetObjectives()) CompleteObjective(quest, objective, autoSwitchToQuest: false);
        if (save) Save();
    }

    public void FollowQuest(Quest quest) => FollowQuest(GetNotCompletedQuest(quest));

    public void FollowQuest(NotCompletedQuestData? entry)
    {
        currentQuest.SetValue(entry);
        FollowObjective(GetCurrentObjectiveFromQuest(entry));
    }

    public void FollowObjective(QuestObjective? objective) => currentObjective.SetValue(objective);

    /// <summary>The main quest that began last; without one the last optional quest.</summary>
    public void SetCurrentQuestAuto() =>
        FollowQuest(runningQuests.OrderBy(x => GetQuestData(x) switch { null => -1, { IsOptional: true } => 0, _ => 1 }).LastOrDefault());

    public void AddCompletedQuest(CompletedQuestData entry) => completedQuests.Add(entry);

    public void AddNotCompletedQuest(NotCompletedQuestData entry) => runningQuests.Add(entry);

    protected override void ClearContent()
    {
        completedQuests.Clear();
        runningQuests.Clear();
        currentQuest.SetValue(null);
    }

    protected override void Load(SerializableQuestSaveData record)
    {
        foreach (var key in record.C ?? []) AddCompletedQuest(new CompletedQuestData(key));
        foreach (var running in record.R ?? []) AddNotCompletedQuest(NotCompletedQuestData.FromSerializable(running));
        SetCurrentQuestAuto();
    }

    protected override SerializableQuestSaveData ToSerializableData() => new()
    {
        R = [.. runningQuests.Select(static x => x.ToSerializable())],
        C = [.. completedQuests.Select(static x => x.Key).Distinct()],
    };

    void EndQuest(Quest quest, NotCompletedQuestData entry)
    {
        runningQuests.Remove(entry);
        AddCompletedQuest(new CompletedQuestData(quest.Key));
        onQuestCompleted.OnNext(quest);
        SetCurrentQuestAuto();
    }

    void Replace(NotCompletedQuestData before, NotCompletedQuestData after, bool follow)
    {
        runningQuests[runningQuests.IndexOf(before)] = after;
        if (follow || currentQuest.Value == before) currentQuest.SetValue(after);
        // The next step is shown even beside another quest: the player has just worked on this one.
        FollowObjective(GetCurrentObjectiveFromQuest(after));
    }
}
