/*
 * Fires when a collider accepted by the subclass's Counts leaves, provided it has direction data
 * and, if asked, is moving at that moment.
 */
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Directions;

namespace Zentoria.World.Contacts;

public abstract class CertainWalkersExitTrigger : BaseTrigger
{
    [Authored] bool _onlyIfMoving = false;

    protected abstract bool Counts(Collider walker);

    protected override void OnTriggerExit(Collider other)
    {
        if (Counts(other) && other.GetInParents<DirectionDataContainer>() is { } walker && (walker.IsMoving.Value || !_onlyIfMoving)) Trigger();
    }
}
