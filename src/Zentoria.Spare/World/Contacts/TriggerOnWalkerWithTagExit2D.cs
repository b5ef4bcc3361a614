/*
 * Fires when an object with the given tag leaves. If movement is asked for, a standing walker is
 * ignored, but one without direction data still fires.
 */
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Directions;

namespace Zentoria.World.Contacts;

public sealed class TriggerOnWalkerWithTagExit2D : BaseTrigger
{
    [Authored] string _tag = "";
    [Authored] bool _onlyIfPlayerIsMoving = false;

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Tag == _tag && !(_onlyIfPlayerIsMoving && other.Get<DirectionDataContainer>() is { IsMoving.Value: false })) Trigger();
    }
}
