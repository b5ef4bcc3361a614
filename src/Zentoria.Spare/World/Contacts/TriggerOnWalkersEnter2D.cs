/*
 * Narrows the enter trigger to the colliders in an authored list; an empty list accepts none.
 */
using Zentoria.Engine.Physics;

namespace Zentoria.World.Contacts;

public sealed class TriggerOnWalkersEnter2D : CertainWalkersEnterTrigger
{
    [Authored] List<Collider> _walkers = [];

    protected override bool Counts(Collider walker) => _walkers.Contains(walker);
}
