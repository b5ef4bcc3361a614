using Zentoria.Story.Dialogues;
using Zentoria.Story.Quests;

namespace Zentoria.Exams.Battles.World;

/// <summary>Only while talking to the person would lead to the battle.</summary>
[Requires(typeof(TriggerAfterDialogue))]
[Requires(typeof(IDialogueSelector))]
public sealed class BattleVisualIndicatorSpawnerDependingToDialogueAndObjective : BattleVisualIndicatorSpawner
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _questSaveData.OnObjectiveCompleted.Subscribe(_ => OnObjectiveCompleted()).AddTo(this);
    }

    public override bool CanDisplayIndicator() => this.WouldFireAfterDialogue();

    public void OnObjectiveCompleted() => TryToShowIndicator();
}
