namespace Zentoria.Story.Quests;

public sealed partial class QuestSaveDataHolder
{
    public ObservableList<CompletedQuestData> CompletedQuests => completedQuests;
    public ObservableList<NotCompletedQuestData> NotCompletedQuests => runningQuests;
    public ReadOnlyValue<NotCompletedQuestData?> CurrentQuest => currentQuest;

    /// <summary>What the interface shows as the next thing to do.</summary>
    public ReadOnlyValue<QuestObjective?> CurrentObjective => currentObjective;

    public bool IsQuestCompleted(string questKey) => completedQuests.Any(x => x.Key == questKey);

    public bool IsQuestCompleted(Quest quest) => IsQuestCompleted(quest.Key);

    public bool IsStarted(Quest quest) => GetNotCompletedQuest(quest) is not null;

    public bool IsObjectiveCompleted(QuestObjective objective, Quest quest) =>
        IsQuestCompleted(quest) || runningQuests.Any(x => x.Equals(quest) && x.IsObjectiveCompleted(objective.Key));

    /// <summary>False for an objective of no quest.</summary>
    public bool IsObjectiveCompleted(QuestObjective objective) =>
        Array.Find(_gameQuestList.Value, x => x.GetObjectives().Contains(objective)) is { } quest && IsObjectiveCompleted(objective, quest);

    public NotCompletedQuestData? GetNotCompletedQuest(Quest quest) => runningQuests.FirstOrDefault(x => x.Equals(quest));

    public Quest? GetQuestData(QuestSaved? entry) => entry is null ? null : _gameQuestList.GetQuest(entry.Key);

    public Quest? GetCurrentQuest() => GetQuestData(currentQuest.Value);

    public QuestObjective? GetCurrentObjectiveFromQuest(NotCompletedQuestData? entry) => GetCurrentObjectiveFromQuest(GetQuestData(entry));

    public QuestObjective? GetCurrentObjectiveFromQuest(Quest? quest)
    {
        var allBeforeCompleted = true;
        foreach (var objective in quest?.GetObjectives() ?? [])
        {
            var isCompleted = IsObjectiveCompleted(objective, quest!);
            if (!isCompleted && !objective.IsHiddenObjective() && IsItsTurn(objective, quest!, allBeforeCompleted)) return objective;
            allBeforeCompleted &= isCompleted;
        }
        return null;
    }

    bool IsItsTurn(QuestObjective objective, Quest quest, bool allBeforeCompleted)
    {
        if (objective.DependsOnPreviousObjectives() && !allBeforeCompleted) return false;
        return objective.DependantObjective is not { } needed || IsObjectiveCompleted(needed, quest);
    }

    /// <summary>The latest first, with nothing for a quest that the game no longer has.</summary>
    public List<Quest?> GetCompletedQuests() => [.. completedQuests.Reverse().Select(GetQuestData)];

    /// <inheritdoc cref="GetCompletedQuests"/>
    public List<Quest?> GetCurrentQuests() => [.. runningQuests.Reverse().Select(GetQuestData)];

    public int GetCompletedQuestsCount(bool includeMain, bool includeOptional) =>
        completedQuests.Select(GetQuestData).Count(x => x is not null && (x.IsOptional ? includeOptional : includeMain));

    public int GetQuestsCount(bool includeMain, bool includeOptional) => _gameQuestList.Value.Count(x => x.IsOptional ? includeOptional : includeMain);
}
