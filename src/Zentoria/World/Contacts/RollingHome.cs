using Zentoria.Engine.Physics;
using Zentoria.Story.Talks;
using Zentoria.World.Things;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Contacts;

/// <summary>A ball that gives way to whoever pushes it, and from then on rolls slowly where it belongs; so it is never stuck. Once somebody has turned to it, it hurries.</summary>
[Requires(typeof(Body))]
public sealed class RollingHome : Component
{
    const float near = .15f;
    /// <summary>So far below its middle, a tap anywhere on the ball means it, and whoever stands behind it still reaches it.</summary>
    const float low = .15f;

    [Authored] SceneObject _home = null!;
    [Authored] float _speed = .15f;
    [Authored] float _hurry = 2;
    [Authored] string[] _hurriesWhen = [];
    /// <summary>What there is to think about it, wherever it has rolled: a click on the ball means it.</summary>
    [Authored] string _look = "";

    Vector3 start;
    bool isPushed;
    SceneObject? look;

    protected override void OnStart()
    {
        start = Transform.Position;
        look = App.Current.Scenes.FindComponents<ObjectWithDialogueInteractable>().Find(x => x.Object.Name == _look)?.Object;
    }

    protected override void OnFrame() => look?.Transform.Position = Transform.Position - new Vector3(0, low, 0);

    protected override void OnPhysicsStep()
    {
        isPushed |= Vector3.Distance(Transform.Position, start) > near;
        var speed = _hurriesWhen.Length > 0 && StoryConditions.Instance.IsTrue(_hurriesWhen) ? _hurry : isPushed ? _speed : 0;
        var way = (_home.Transform.Position - Transform.Position).ToVector2();
        Get<Body>()!.Velocity = MathF.Abs(way.X) > near ? new Vector2(MathF.Sign(way.X) * speed, 0)
            : MathF.Abs(way.Y) > near ? new Vector2(0, MathF.Sign(way.Y) * speed)
            : Vector2.Zero;
    }
}
