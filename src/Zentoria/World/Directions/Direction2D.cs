namespace Zentoria.World.Directions;

public enum Direction2D { Up, Down, Left, Right }

public static class DirectionExtensions
{
    const float noLength = 1e-10f;

    /// <summary>Whether the vector is so short that it points nowhere.</summary>
    public static bool IsZero(this Vector2 vector) => vector.LengthSquared() < noLength;

    public static Vector2 ToVector2(this Direction2D direction) => direction switch
    {
        Direction2D.Up => Vector2.UnitY,
        Direction2D.Down => -Vector2.UnitY,
        Direction2D.Left => -Vector2.UnitX,
        Direction2D.Right => Vector2.UnitX,
        _ => Vector2.Zero,
    };

    /// <summary>The nearest of the four; upper diagonals count as sideways, lower ones as down.</summary>
    public static Direction2D ToDirection(this Vector2 v)
    {
        var (x, y) = (MathF.Abs(v.X), MathF.Abs(v.Y));
        if (y > x) return v.Y > 0 ? Direction2D.Up : Direction2D.Down;
        if (y < x || v.Y > 0) return v.X > 0 ? Direction2D.Right : Direction2D.Left;
        return Direction2D.Down;
    }

    public static Direction2D GetOpposite(this Direction2D direction) => direction switch
    {
        Direction2D.Up => Direction2D.Down,
        Direction2D.Down => Direction2D.Up,
        Direction2D.Left => Direction2D.Right,
        Direction2D.Right => Direction2D.Left,
        _ => throw new ArgumentOutOfRangeException(nameof(direction), direction, "Only the four directions have an opposite."),
    };

    public static bool IsFacing(this Direction2D direction, Vector2 me, Vector2 other) => (other - me).ToDirection() == direction;
}
