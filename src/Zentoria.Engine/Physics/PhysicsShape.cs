using System.Numerics;

namespace Zentoria.Engine.Physics;

/// <summary>
/// A circle or an upright box in a <see cref="PhysicsWorld"/>, solid or a trigger. Without a body it stands still until code
/// moves it. Whatever is changed by code ends the contacts that no longer hold inside that very call.
/// </summary>
public sealed class PhysicsShape(bool isCircle, Vector2 halfSize)
{
    Vector2 center;
    bool isTrigger;
    int layer;
    readonly object? group;

    public bool IsCircle => isCircle;
    /// <summary>What the shape stands for.</summary>
    public object? Owner { get; init; }
    /// <summary>The body it moves with; set before the shape is added to the world.</summary>
    public PhysicsBody? Body { get; init; }
    /// <summary>Shapes of one group report nothing to each other; those of one body form a group.</summary>
    public object? Group { get => Body ?? group; init => group = value; }

    /// <summary>The layers whose shapes it reports and is reported to, where one of the two is a trigger.</summary>
    public LayerMask Meets { get; init; } = LayerMask.All;

    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger == value) return;
            isTrigger = value;
            World?.Renew(this);
        }
    }

    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            World?.Renew(this);
        }
    }

    public Vector2 Center
    {
        get => center;
        set
        {
            if (center == value) return;
            center = value;
            IsMobile |= WasChecked;
            World?.Moved(this);
        }
    }

    /// <summary>Half the width and height; both are the radius of a circle.</summary>
    public Vector2 HalfSize
    {
        get => halfSize;
        set
        {
            if (halfSize == value) return;
            halfSize = value;
            IsMobile |= World != null;
            World?.Moved(this);
        }
    }

    public float Radius => halfSize.X;
    public Bounds Bounds => Bounds.Around(center, halfSize);
    public bool IsActive => World != null && Body is not { IsSimulated: false };

    internal PhysicsWorld? World { get; set; }
    /// <summary>Two things that never move report nothing to each other, else each area would hear of its walls.</summary>
    internal bool IsMobile { get; set; }
    internal bool WasChecked { get; set; }
    internal bool IsWaitingForCheck { get; set; }
    internal long Visit { get; set; }
    internal long LastCheck { get; set; }
    internal int Number { get; set; }
    internal CellRange Cells { get; set; }
    internal List<Contact> Contacts { get; } = [];

    internal void Carry(Vector2 step) => center += step;

    /// <summary>The point itself when it lies inside.</summary>
    public Vector2 ClosestPoint(Vector2 point) => Geometry.ClosestPoint(this, point);

    public bool Contains(Vector2 point) => Geometry.ClosestPoint(this, point) == point;
}
