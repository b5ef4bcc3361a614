/*
 * Actions that end a scripted sequence early: one cancels it, two skip it. The canceler and the
 * skipper act on an assigned starter, whereas the finisher looks for one among its parents.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

public sealed class ActionSequenceCanceler : TriggerableAction
{
    [Authored] ActionSequenceStarter _actionSequence = null!;

    public override void Trigger(SceneObject? source) => _actionSequence.Cancel();
}

public sealed class ActionSequenceFinisher : TriggerableAction
{
    /// <summary>
    /// Outside a starter this does nothing.
    /// </summary>
    public override void Trigger(SceneObject? source) => GetInParents<ActionSequenceStarter>()?.SkipCurrentSequence();
}

public sealed class ActionSequenceSkipper : TriggerableAction
{
    [Authored] ActionSequenceStarter _actionSequence = null!;

    public override void Trigger(SceneObject? source) => _actionSequence.SkipCurrentSequence();
}
