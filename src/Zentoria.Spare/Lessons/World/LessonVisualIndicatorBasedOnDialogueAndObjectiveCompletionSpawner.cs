using Zentoria.Story.Dialogues;
using Zentoria.Story.Quests;

namespace Zentoria.Lessons.World;

/// <summary>Only while talking to the person would lead to the lesson.</summary>
[Requires(typeof(TriggerAfterDialogue))]
[Requires(typeof(IDialogueSelector))]
public sealed class LessonVisualIndicatorBasedOnDialogueAndObjectiveCompletionSpawner : LessonVisualIndicatorSpawner
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _questSaveData.OnObjectiveCompleted.Subscribe(_ => OnObjectiveCompleted()).AddTo(this);
    }

    public override bool CanDisplayIndicator() => base.CanDisplayIndicator() && this.WouldFireAfterDialogue();

    public void OnObjectiveCompleted() => RefreshDisplayStatus();
}
