using Zentoria.Engine.Physics;

namespace Zentoria.Toolkit.Triggers;

public sealed class ObjectAndTarget
{
    [Authored] internal Collider ObjectCollider = null!;
    [Authored] internal Collider TargetCollider = null!;
}
