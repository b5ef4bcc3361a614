using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Quests;

namespace Zentoria.Exams.Battles.World;

/// <summary>Not on later visits either, once the battle is won.</summary>
public sealed class BattleVisualIndicatorSpawnerDependingToBattleVictory : BattleVisualIndicatorSpawner
{
    [Authored] BattleData _battleData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        BattleEvents.Instance.OnBattleFinished.Where(x => x.Won && x.Battle == _battleData).Subscribe(_ => OnBattleCompleted()).AddTo(this);
        TryToShowIndicator();
    }

    public override bool CanDisplayIndicator() => !_battleSavedData.HasWonBattle(_battleData);

    public void OnBattleCompleted() => TryToShowIndicator();
}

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
