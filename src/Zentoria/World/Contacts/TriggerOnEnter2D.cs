using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Contacts;

public sealed class TriggerOnEnter2D : BaseTrigger
{
    protected override void OnTriggerEnter(Collider other) => Trigger(other.Object);
}
