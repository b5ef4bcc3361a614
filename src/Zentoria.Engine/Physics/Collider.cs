using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Physics;

/// <summary>
/// The shape of an object in the world: an obstacle, or as a trigger an area that reports who is in it. It belongs to the
/// nearest <see cref="Physics.Body"/> on its object or above, looked up when it is enabled. Turned objects keep upright shapes.
/// </summary>
public abstract class Collider : Component
{
    // A body's shapes move with it; what the transform says differs by rounding only.
    const float tolerance = 1e-4f;

    [Authored] bool _isTrigger;
    [Authored] Vector2 _offset;
    /// <summary>A trigger that is meant for a few layers only hears of no others.</summary>
    [Authored] LayerMask _meets = LayerMask.All;

    internal PhysicsShape? Shape { get; private set; }

    public Body? Body { get; private set; }

    public bool IsTrigger
    {
        get => _isTrigger;
        set
        {
            _isTrigger = value;
            if (Shape != null) Shape.IsTrigger = value;
        }
    }

    /// <summary>From the object's place to the middle of the shape.</summary>
    public Vector2 Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            Follow();
        }
    }

    public Bounds Bounds => Shape?.Bounds ?? Bounds.Around(WorldCenter, WorldHalfSize);

    /// <summary>The point itself when it lies inside.</summary>
    public Vector2 ClosestPoint(Vector2 point) => (Shape ?? CreateShape()).ClosestPoint(point);

    public bool IsTouching(Collider other) => Shape != null && other.Shape != null && PhysicsSystem.Current.World.AreTouching(Shape, other.Shape);

    private protected abstract bool IsCircle { get; }
    private protected abstract Vector2 WorldHalfSize { get; }
    Vector2 WorldCenter => Transform.ToWorld(_offset);

    protected override void OnEnabled()
    {
        Body = GetInParents<Body>();
        Shape = CreateShape();
        Object.Moved += Follow;
        PhysicsSystem.Current.World.Add(Shape);
    }

    protected override void OnDisabled()
    {
        if (Shape == null) return;
        Object.Moved -= Follow;
        PhysicsSystem.Current.World.Remove(Shape);
        Shape = null;
    }

    PhysicsShape CreateShape() => new(IsCircle, WorldHalfSize)
    {
        Owner = this,
        Group = Object,
        Body = Body?.Physics,
        Center = WorldCenter,
        IsTrigger = _isTrigger,
        Layer = Object.Layer,
        Meets = _meets
    };

    private protected void Follow()
    {
        if (Shape == null) return;
        Shape.Layer = Object.Layer;
        Shape.HalfSize = WorldHalfSize;
        var center = WorldCenter;
        if (Vector2.DistanceSquared(center, Shape.Center) > tolerance * tolerance) Shape.Center = center;
    }
}

public sealed class CircleCollider : Collider
{
    [Authored] float _radius = .5f;

    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Follow();
        }
    }

    private protected override bool IsCircle => true;

    private protected override Vector2 WorldHalfSize
    {
        get
        {
            var scale = Vector3.Abs(Transform.LossyScale);
            return new Vector2(_radius * MathF.Max(scale.X, scale.Y));
        }
    }
}

public sealed class BoxCollider : Collider
{
    [Authored] Vector2 _size = Vector2.One;

    public Vector2 Size
    {
        get => _size;
        set
        {
            _size = value;
            Follow();
        }
    }

    private protected override bool IsCircle => false;
    private protected override Vector2 WorldHalfSize => _size * Vector3.Abs(Transform.LossyScale).Flat() / 2;
}
