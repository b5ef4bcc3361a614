/*
 * Narrows the enter trigger to one authored collider, compared by equality.
 */
using Zentoria.Engine.Physics;

namespace Zentoria.World.Contacts;

public sealed class TriggerOnWalkerEnter2D : CertainWalkersEnterTrigger
{
    [Authored] Collider _walkerCollider = null!;

    protected override bool Counts(Collider walker) => walker == _walkerCollider;
}
