using Zentoria.Engine.Physics;

namespace Zentoria.World.Cameras;

/// <summary>Four boxes along the edges of what the camera may show.</summary>
public sealed class CameraBoundsHolder : Component
{
    [Authored] BoxCollider _left = null!;
    [Authored] BoxCollider _top = null!;
    [Authored] BoxCollider _right = null!;
    [Authored] BoxCollider _bottom = null!;

    public float Width => _bottom.Bounds.Width;
    public float Height => _left.Bounds.Height;

    public Vector2 Center => new(
        (_right.Transform.Position.X + _left.Transform.Position.X) / 2,
        (_top.Transform.Position.Y + _bottom.Transform.Position.Y) / 2);

    public Bounds Area => Bounds.Around(Center, new Vector2(Width, Height) / 2);

    public bool IsInside(Vector2 point) => Area.Contains(point);

    /// <summary>Sets the boxes around an area.</summary>
    public void Surround(Bounds area)
    {
        const float thickness = 1;
        Set(_left, new(area.Min.X - thickness / 2, area.Center.Y), new(thickness, area.Height));
        Set(_right, new(area.Max.X + thickness / 2, area.Center.Y), new(thickness, area.Height));
        Set(_bottom, new(area.Center.X, area.Min.Y - thickness / 2), new(area.Width, thickness));
        Set(_top, new(area.Center.X, area.Max.Y + thickness / 2), new(area.Width, thickness));

        static void Set(BoxCollider box, Vector2 center, Vector2 size)
        {
            box.Transform.Position = new Vector3(center, 0);
            box.Size = size;
        }
    }
}
