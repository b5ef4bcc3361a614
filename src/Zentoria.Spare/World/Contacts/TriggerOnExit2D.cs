/*
 * Fires when any collider leaves, naming either that collider's object or its own as source.
 */
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Contacts;

public sealed class TriggerOnExit2D : BaseTrigger
{
    [Authored] bool _sourceIsCollision = true;

    protected override void OnTriggerExit(Collider other) => Trigger(_sourceIsCollision ? other.Object : Object);
}
