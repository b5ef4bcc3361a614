namespace Zentoria.Story.Quests;

public sealed partial class QuestSaveDataHolder
{
    public ObservableList<CompletedQuestData> CompletedQuests => _completedQuests;
    public ObservableList<NotCompletedQuestData> NotCompletedQuests => _runningQuests;
    public ReadOnlyValue<NotCompletedQuestData?> CurrentQuest => _currentQuest;

    /// <summary>What the interface shows as the next thing to do.</summary>
    public ReadOnlyValue<QuestObjective?> CurrentObjective => _currentObjective;

    public bool IsQuestCompleted(string questKey) => _completedQuests.Any(x => x.Key == questKey);

    public bool IsQuestCompleted(Quest quest) => IsQuestCompleted(quest.Key);

    public bool IsStarted(Quest quest) => GetNotCompletedQuest(quest) is not null;

    public bool IsObjectiveCompleted(QuestObjective objective, Quest quest) =>
        IsQuestCompleted(quest) || _runningQuests.Any(x => x.Equals(quest) && x.IsObjectiveCompleted(objective.Key));

    /// <summary>False for an objective of no quest.</summary>
    public bool IsObjectiveCompleted(QuestObjective objective) =>
        Array.Find(_gameQuestList.Value, x => x.GetObjectives().Contains(objective)) is { } quest && IsObjectiveCompleted(objective, quest);

    public NotCompletedQuestData? GetNotCompletedQuest(Quest quest) => _runningQuests.FirstOrDefault(x => x.Equals(quest));

    public Quest? GetQuestData(QuestSaved? entry) => entry is null ? null : _gameQuestList.GetQuest(entry.Key);

    public Quest? GetCurrentQuest() => GetQuestData(_currentQuest.Value);

    public QuestObjective? GetCurrentObjectiveFromQuest(NotCompletedQuestData? entry) => GetCurrentObjectiveFromQuest(GetQuestData(entry));

    public QuestObjective? GetCurrentObjectiveFromQuest(Quest? quest)
    {
        var allBeforeCompleted = true;
        foreach (var objective in quest?.GetObjectives() ?? [])
        {
            var isCompleted = IsObjectiveCompleted(objective, quest!);
            if (!isCompleted && !objective.IsHiddenObjective() && (allBeforeCompleted || !objective.DependsOnPreviousObjectives())
                && (objective.DependantObjective is not { } needed || IsObjectiveCompleted(needed, quest!))) return objective;
            allBeforeCompleted &= isCompleted;
        }
        return null;
    }

    /// <summary>The latest first, with nothing for a quest that the game no longer has.</summary>
    public List<Quest?> GetCompletedQuests() => [.. _completedQuests.Reverse().Select(GetQuestData)];

    /// <inheritdoc cref="GetCompletedQuests"/>
    public List<Quest?> GetCurrentQuests() => [.. _runningQuests.Reverse().Select(GetQuestData)];

    public int GetCompletedQuestsCount(bool includeMain, bool includeOptional) =>
        _completedQuests.Select(GetQuestData).Count(x => x is not null && (x.IsOptional ? includeOptional : includeMain));
}
