/*
 * Narrows the exit trigger to the colliders in an authored list; an empty list accepts none.
 */
using Zentoria.Engine.Physics;

namespace Zentoria.World.Contacts;

public sealed class TriggerOnWalkersExit2D : CertainWalkersExitTrigger
{
    [Authored] List<Collider> _walkers = [];

    protected override bool Counts(Collider walker) => _walkers.Contains(walker);
}
