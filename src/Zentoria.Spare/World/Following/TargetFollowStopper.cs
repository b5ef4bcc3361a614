/*
 * Stops the following walker on its parents, if there is one.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Following;

public sealed class TargetFollowStopper : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GetInParents<TargetFollowWalkerAI>()?.Stop();
}
