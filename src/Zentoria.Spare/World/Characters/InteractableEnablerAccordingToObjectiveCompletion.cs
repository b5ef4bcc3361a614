/*
 * Switches the objects of interactables on or off by whether an objective is completed, supplying
 * CompletionFollower with the state, the signal and the switching.
 */
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Interaction;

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
        foreach (var interactable in interactables) interactable.Transform.Object.Active = isCompleted == _enableIfCompleted;
    }
}
