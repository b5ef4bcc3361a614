/*
 * Marks its quest as completed and saves at once when triggered; a quest already completed makes
 * the action report that it has no effect.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class QuestCompleter : TriggerableAction
{
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSave = null!;

    public override void Trigger(SceneObject? source) => _questSave.CompleteQuest(_quest, save: true);

    public override bool HasNoEffect() => _questSave.IsQuestCompleted(_quest);
}
