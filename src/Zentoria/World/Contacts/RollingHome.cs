using Zentoria.Engine.Physics;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Contacts;

/// <summary>
/// A ball that gives way to whoever pushes it, and from then on rolls slowly where it belongs; so it is never stuck. Once somebody has turned to it, it
/// hurries.
/// </summary>
[Requires(typeof(Body))]
public sealed class RollingHome : Component
{
    const float near = .15f;

    [Authored] SceneObject _home = null!;
    [Authored] float _speed = .15f;
    [Authored] float _hurry = 2;
    [Authored] string[] _hurriesWhen = [];

    Vector3 start;
    bool isPushed;

    protected override void OnStart() => start = Transform.Position;

    protected override void OnPhysicsStep()
    {
        isPushed |= Vector3.Distance(Transform.Position, start) > near;
        var isCalled = _hurriesWhen.Length > 0 && StoryConditions.Instance.IsTrue(_hurriesWhen);
        var speed = isCalled ? _hurry : isPushed ? _speed : 0;
        var way = (_home.Transform.Position - Transform.Position).ToVector2();
        Get<Body>()!.Velocity = MathF.Abs(way.X) > near ? new Vector2(MathF.Sign(way.X) * speed, 0)
            : MathF.Abs(way.Y) > near ? new Vector2(0, MathF.Sign(way.Y) * speed)
            : Vector2.Zero;
    }
}
