/*
 * Moves itself to the target and has the walker follow it; cancelling stops the walker.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Following;

/// <summary>Joins the target and follows it from now on.</summary>
public sealed class TargetFollower : TriggerableAction
{
    [Authored] SceneObject? _target = null;
    [Authored] TargetFollowWalkerAI? _ai = null;

    /// <summary>
    /// An authored walker wins over one on the parents.
    /// </summary>
    TargetFollowWalkerAI Ai => _ai != null ? _ai : GetInParents<TargetFollowWalkerAI>()!;

    public override void Trigger(SceneObject? source)
    {
        // Guards the target's use below, which would fail on null.
        if (HasNoEffect()) return;
        Transform.Position = _target!.Transform.Position;
        Ai.FollowTarget(_target);
    }

    public override bool HasNoEffect() => _target == null;

    public override void Cancel() => Ai.Stop();
}
