using Zentoria.Toolkit.Analytics;

namespace Zentoria.Story.Quests;

public sealed class QuestProgressLogger : Component
{
    const string eventName = "QuestObjective";

    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override void OnCreated() => _questSavedData.OnObjectiveCompleted
        .Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent(eventName, $"{x.Quest.Key}_{x.Objective.Key}")).AddTo(this);
}

/// <summary>Every report says how far the story was.</summary>
public sealed class QuestObjectiveKeySetter : Component
{
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override void OnCreated()
    {
        _questSavedData.CurrentObjective.Subscribe(static x => AnalyticsManager.CurrentPlatform.SetCustomKey("Objective", x?.Key ?? "")).AddTo(this);
        _questSavedData.CurrentQuest.Subscribe(static x => AnalyticsManager.CurrentPlatform.SetCustomKey("Quest", x?.Key ?? "")).AddTo(this);
    }
}
