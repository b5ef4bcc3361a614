/*
 * Sets whether an action sequence may be skipped by comparing the objective's completion with an
 * authored flag, at start and again when the objective completes.
 */
using Zentoria.Story.Quests;
using Zentoria.Story.Sequences;

namespace Zentoria.World.Characters;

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
        _questSavedData.OnObjectiveCompleted.Where(x => x.Quest == _quest && x.Objective == _objective).Take(1).Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    /// <summary>
    /// Equality picks the side: with the flag false, skipping is allowed while the objective is
    /// open and refused once it is completed.
    /// </summary>
    void Refresh() => Get<ActionSequenceStarter>()!.OverrideAllowSkip(_questSavedData.IsObjectiveCompleted(_objective, _quest) == _allowSkipAfterCompletion);
}
