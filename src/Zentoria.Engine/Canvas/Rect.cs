using System.Numerics;

namespace Zentoria.Engine.Canvas;

/// <summary>An upright rectangle; y goes up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    public bool Overlaps(Rect other) => X < other.Max.X && other.X < Max.X && Y < other.Max.Y && other.Y < Max.Y;

    /// <summary>Takes away from each side: x left, y bottom, z right, w top. Negative numbers enlarge.</summary>
    public Rect Inset(Vector4 sides) => new(X + sides.X, Y + sides.Y, Width - sides.X - sides.Z, Height - sides.Y - sides.W);
}
