using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Cameras;

/// <summary>Keeps the camera's trigger as large as its view, so that it feels the edges of the map.</summary>
[Requires(typeof(WorldCamera)), Requires(typeof(BoxCollider))]
public sealed class CameraColliderResizer : Component
{
    WorldCamera camera = null!;
    BoxCollider boxCollider = null!;

    protected override void OnStart()
    {
        camera = Get<WorldCamera>()!;
        boxCollider = Get<BoxCollider>()!;
    }

    protected override void OnFrame()
    {
        var size = new Vector2(camera.GetWidth(), camera.GetHeight());
        if (boxCollider.Size != size) boxCollider.Size = size;
    }
}
