using System.Numerics;

namespace Zentoria.Engine.Scenes;

/// <summary>Place, turn and size of an object relative to its parent; y goes up, angles counter-clockwise in degrees.</summary>
public class Transform
{
    Vector3 localPosition;
    float localRotation;
    Vector3 localScale = Vector3.One;
    Matrix3x2 worldMatrix = Matrix3x2.Identity;
    bool isStale = true;

    public Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    /// <summary>Grows with every change of the place in the world, also through a parent.</summary>
    public int Version { get; private set; }

    public Transform? Parent => Object.Parent?.Transform;

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            Changed();
        }
    }

    public float LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            Changed();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Changed();
        }
    }

    public Vector3 Position
    {
        get
        {
            var local = LocalPosition;
            if (Parent is not { } parent) return local;
            var place = Vector2.Transform(new Vector2(local.X, local.Y), parent.WorldMatrix);
            return new Vector3(place, parent.Position.Z + local.Z);
        }
        set
        {
            if (Parent is not { } parent)
            {
                LocalPosition = value;
                return;
            }
            LocalPosition = new Vector3(parent.ToLocal(new Vector2(value.X, value.Y)), value.Z - parent.Position.Z);
        }
    }

    public float Rotation
    {
        get => localRotation + (Parent?.Rotation ?? 0);
        set => LocalRotation = value - (Parent?.Rotation ?? 0);
    }

    /// <summary>The sizes of the object and all its parents multiplied.</summary>
    public Vector3 LossyScale => Parent is { } parent ? parent.LossyScale * localScale : localScale;

    public Matrix3x2 WorldMatrix
    {
        get
        {
            if (!isStale) return worldMatrix;
            var local = LocalPosition;
            worldMatrix = Matrix3x2.CreateScale(localScale.X, localScale.Y)
                * Matrix3x2.CreateRotation(localRotation * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(local.X, local.Y);
            if (Parent is { } parent) worldMatrix *= parent.WorldMatrix;
            isStale = false;
            return worldMatrix;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(WorldMatrix, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    /// <summary>Makes the world place of this object and everything beneath it be worked out anew.</summary>
    protected internal virtual void Changed()
    {
        isStale = true;
        Version++;
        Object.Moved?.Invoke();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++) children[i].Transform.Changed();
    }
}
