using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>A graphic under a point of the screen; the default value means none.</summary>
/// <param name="Depth">Its place in the drawing order of its canvas.</param>
public readonly record struct CanvasHit(Graphic? Graphic, UICanvas? Canvas, int Depth)
{
    public SceneObject? Object => Graphic?.Object;
    public int SortingOrder => Canvas?.SortingOrder ?? 0;
    public bool IsNone => Graphic is null;
}
