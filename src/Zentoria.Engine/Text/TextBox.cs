using System.Numerics;

namespace Zentoria.Engine.Text;

/// <summary>A rectangle of a text's box, y upwards.</summary>
public readonly record struct TextBox(float Left, float Bottom, float Right, float Top)
{
    public float Width => Right - Left;

    public float Height => Top - Bottom;

    public Vector2 Center => new((Left + Right) / 2, (Bottom + Top) / 2);

    internal float DistanceTo(Vector2 point)
    {
        var x = MathF.Max(0, MathF.Max(Left - point.X, point.X - Right));
        var y = MathF.Max(0, MathF.Max(Bottom - point.Y, point.Y - Top));
        return x * x + y * y;
    }
}

/// <summary>The link under a point and the character that was hit; the default value means none.</summary>
public readonly record struct LinkHit(TextLink Link, int Character, TextBox Bounds);
