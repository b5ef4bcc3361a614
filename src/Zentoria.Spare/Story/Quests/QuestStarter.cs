/*
 * Starts its quest when triggered and asks the save data to switch to it, while GetQuest lets
 * others read which quest that is.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class QuestStarter : TriggerableAction
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] Quest _quest = null!;

    public Quest GetQuest() => _quest;

    public override void Trigger(SceneObject? source) => _questSaveData.StartQuest(_quest, autoSwitchToQuest: true);
}
