using System.Numerics;

namespace Zentoria.Engine.Physics;

static class VectorParts
{
    public static Vector2 Flat(this Vector3 vector) => new(vector.X, vector.Y);
}
