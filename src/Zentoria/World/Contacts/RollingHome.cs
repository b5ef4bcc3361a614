using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Contacts;

/// <summary>A ball that gives way to whoever pushes it, and by itself rolls slowly where it belongs; so it is never stuck.</summary>
[Requires(typeof(Body))]
public sealed class RollingHome : Component
{
    const float near = .15f;

    [Authored] SceneObject _home = null!;
    [Authored] float _speed = .15f;

    protected override void OnPhysicsStep()
    {
        var way = (_home.Transform.Position - Transform.Position).ToVector2();
        Get<Body>()!.Velocity = MathF.Abs(way.X) > near ? new Vector2(MathF.Sign(way.X) * _speed, 0)
            : MathF.Abs(way.Y) > near ? new Vector2(0, MathF.Sign(way.Y) * _speed)
            : Vector2.Zero;
    }
}
