/*
 * Walks a fixed step from wherever the walker stands when the destination is worked out.
 */
using Zentoria.World.Walking;

namespace Zentoria.World.Plays;

public sealed class WalkAction : BaseWalkAction
{
    [Authored] Vector2 _delta;

    public WalkAction() { }

    public WalkAction(WalkManager walker, Vector2 delta) : base(walker, throughEverything: false) => _delta = delta;

    protected override Vector2 FindDestination() => Walker.GetPosition() + _delta;
}
