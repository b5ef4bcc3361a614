namespace Zentoria.Interface.Navigation;

static class Directions
{
    const float sameSqrDistance = 1e-10f;

    public static readonly Vector2 Up = Vector2.UnitY;
    public static readonly Vector2 Down = -Vector2.UnitY;
    public static readonly Vector2 Left = -Vector2.UnitX;
    public static readonly Vector2 Right = Vector2.UnitX;

    public static bool IsSame(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < sameSqrDistance;

    public static bool IsVertical(this Vector2 direction) => direction.IsSame(Up) || direction.IsSame(Down);

    public static bool IsHorizontal(this Vector2 direction) => direction.IsSame(Left) || direction.IsSame(Right);

    public static Vector2 ToUnit(this Vector2 direction) => direction.IsSame(Vector2.Zero) ? Vector2.Zero : Vector2.Normalize(direction);
}
