/*
 * Maps four named directions to unit vectors with Y pointing up, and compares vectors with them by
 * dot product, so (1, 1) matches both Up and Right while zero matches none.
 */
namespace Zentoria.Input.Movement;

public enum AxialDirection { Up, Down, Left, Right }

public static class Extensions
{
    public static Vector2 ToVector2(this AxialDirection direction) => direction switch
    {
        AxialDirection.Up => Vector2.UnitY,
        AxialDirection.Down => -Vector2.UnitY,
        AxialDirection.Left => -Vector2.UnitX,
        AxialDirection.Right => Vector2.UnitX,
        _ => Vector2.Zero,
    };

    /// <summary>Whether the vector goes at least partly this way.</summary>
    public static bool HasSameDirection(this AxialDirection direction, Vector2 vector) => Vector2.Dot(direction.ToVector2(), vector) > 0;
}
