using Zentoria.Engine.Physics;

namespace Zentoria.World.Maps;

/// <summary>A smooth wall that slopes, where those of the map would hold one back with their steps.</summary>
public sealed class SlopingWall : Component
{
    const float halfWidth = .4f;
    const float apart = .2f;

    /// <summary>Its other end, from here.</summary>
    [Authored] Vector2 _end;

    protected override void OnCreated()
    {
        var posts = MathF.Round(_end.Length() / apart);
        for (var i = 0; i <= posts; i++) Object.AddComponent(new CircleCollider { Offset = _end * i / posts, Radius = halfWidth });
    }
}
