using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.World.Cameras;

/// <summary>Brings the picture nearer for a scene. It goes back a moment after that, so that a scene that follows at once stays as near.</summary>
[Requires(typeof(WorldCamera))]
public sealed class CameraDistance : Component
{
    const float near = CameraView.UsualSize * .64f;
    const int framesBetweenScenes = 8;

    int framesLeft;

    public void ComeCloser()
    {
        framesLeft = 0;
        Get<WorldCamera>()!.Size = near;
    }

    public void GoBack() => framesLeft = framesBetweenScenes;

    protected override void OnLateFrame()
    {
        if (framesLeft > 0 && --framesLeft == 0) Get<WorldCamera>()!.Size = CameraView.UsualSize;
    }
}
