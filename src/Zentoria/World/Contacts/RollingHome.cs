using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Contacts;

/// <summary>A ball that gives way to whoever pushes it, and by itself rolls slowly where it belongs; so it is never stuck.</summary>
[Requires(typeof(Body))]
public sealed class RollingHome : Component
{
    const float Near = .15f;
    const float Roundness = 80;

    [Authored] SceneObject _home = null!;
    [Authored] SceneObject _picture = null!;
    [Authored] float _speed = .15f;

    Body body = null!;
    Vector2 last;

    protected override void OnCreated() => (body, last) = (Get<Body>()!, Transform.Position.ToVector2());

    protected override void OnPhysicsStep()
    {
        var place = Transform.Position.ToVector2();
        _picture.Transform.LocalRotation -= (place.X - last.X + place.Y - last.Y) * Roundness;
        last = place;
        var way = _home.Transform.Position.ToVector2() - place;
        body.Velocity = MathF.Abs(way.X) > Near ? new Vector2(MathF.Sign(way.X) * _speed, 0)
            : MathF.Abs(way.Y) > Near ? new Vector2(0, MathF.Sign(way.Y) * _speed)
            : Vector2.Zero;
    }
}
