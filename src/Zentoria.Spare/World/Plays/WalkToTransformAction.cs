/*
 * Walks to an object's position plus an offset, read when the destination is worked out.
 */
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Walking;

namespace Zentoria.World.Plays;

public sealed class WalkToTransformAction : BaseWalkAction
{
    [Authored] SceneObject _transform = null!;
    [Authored] Vector2 _delta = default;

    public WalkToTransformAction() { }

    /// <summary>
    /// Built this way, the walker's collider is off during the walk.
    /// </summary>
    public WalkToTransformAction(WalkManager walker, SceneObject target) : base(walker, throughEverything: true) => _transform = target;

    protected override Vector2 FindDestination() => _transform.Transform.Position.ToVector2() + _delta;
}
