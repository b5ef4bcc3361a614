/*
 * Cancels the assigned sequence when triggered, which listeners can tell from a skip.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

public sealed class ActionSequenceCanceler : TriggerableAction
{
    [Authored] ActionSequenceStarter _actionSequence = null!;

    public override void Trigger(SceneObject? source) => _actionSequence.Cancel();
}
