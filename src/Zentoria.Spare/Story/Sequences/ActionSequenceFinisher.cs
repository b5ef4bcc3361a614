/*
 * Skips the current sequence of the starter above it, or does nothing without one.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Sequences;

public sealed class ActionSequenceFinisher : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GetInParents<ActionSequenceStarter>()?.SkipCurrentSequence();
}
