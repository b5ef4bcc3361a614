/*
 * Lets quest objectives steer the world: which interactables are active, which dialogue is
 * offered, whether a sequence may be skipped and where the player appears. All of them ask a
 * QuestSaveDataHolder. The interactable and skip components also listen for completions, while the
 * dialogue selector and the spawner read the state only when asked.
 */
using Zentoria.Story.Quests;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Positions;

namespace Zentoria.World.Characters;

/// <summary>People and things are there only before or after an objective.</summary>
public sealed class InteractableEnablerAccordingToObjectiveCompletion : CompletionFollower
{
    [Authored] bool _lookInAllChildren = false;
    [Authored] bool _enableIfCompleted = false;
    [Authored] QuestObjective _objective = null!;
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override bool IsCompleted => _questSavedData.IsObjectiveCompleted(_objective, _quest);

    protected override Observable<Unit> Completion => _questSavedData.OnObjectiveCompleted.Where(x => x.Objective == _objective).AsUnitObservable();

    protected override void Switch(bool isCompleted)
    {
        // Inactive children are included so that those switched off can be found and switched on
        // again. Without the flag, only this object's own interactable is taken, if there is one.
        var interactables = _lookInAllChildren ? Object.GetAllInChildren<IInteractable>(includeInactive: true) : Get<IInteractable>() is { } own ? [own] : [];
        // Active when both values agree: a completed objective with _enableIfCompleted false turns
        // the object off.
        foreach (var interactable in interactables) interactable.Transform.Object.Active = isCompleted == _enableIfCompleted;
    }
}

public sealed class DialogueBasedOnObjectives : ConditionalDialogue
{
    [Authored] public QuestObjective Objective = null!;
}

public sealed class DialogueBasedOnQuestObjectiveSelector : ConditionalDialogueSelector<DialogueBasedOnObjectives>
{
    [Authored] QuestSaveDataHolder _questData = null!;
    [Authored] DialogueBasedOnObjectives[] _dialogueBasedOnObjectives = [];

    protected override DialogueBasedOnObjectives[] Entries => _dialogueBasedOnObjectives;

    /// <summary>
    /// Entries are tried in array order, so of two completed objectives the one listed earlier
    /// decides the dialogue.
    /// </summary>
    protected override bool Matches(DialogueBasedOnObjectives entry) => _questData.IsObjectiveCompleted(entry.Objective);
}

/// <summary>A scene may be skipped from its objective on, or only until then.</summary>
[Requires(typeof(ActionSequenceStarter))]
public sealed class ActionSequenceSkipOverrideAccordingToObjectiveCompletion : Component
{
    [Authored] QuestObjective _objective = null!;
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] bool _allowSkipAfterCompletion = false;

    protected override void OnStart()
    {
        // One completion is enough, hence Take(1). The direct Refresh below covers an objective
        // already completed before this component started.
        _questSavedData.OnObjectiveCompleted.Where(x => x.Quest == _quest && x.Objective == _objective).Take(1).Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    /// <summary>
    /// With the flag true, skipping is refused while the objective is open and allowed once
    /// completed; with false it is the reverse.
    /// </summary>
    void Refresh() => Get<ActionSequenceStarter>()!.OverrideAllowSkip(_questSavedData.IsObjectiveCompleted(_objective, _quest) == _allowSkipAfterCompletion);
}

/// <summary>Between two objectives the player is found where the story left them, not where they were saved.</summary>
public sealed class PlayerSpawnerAccordingToQuestObjective : PlayerSpawnerFromSavedData
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestObjective _previousObjective = null!;
    [Authored] QuestObjective _nextObjective = null!;
    [Authored] Transform _spawnPosition = null!;

    /// <summary>
    /// The authored position holds only while the previous objective is completed and the next is
    /// not; before and after that span the base class decides.
    /// </summary>
    protected override Vector2 GetSpawnPosition() =>
        _questSaveData.IsObjectiveCompleted(_previousObjective) && !_questSaveData.IsObjectiveCompleted(_nextObjective) ? _spawnPosition.Position.ToVector2() : base.GetSpawnPosition();
}
