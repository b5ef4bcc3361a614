using System.Numerics;

namespace Zentoria.Engine.Physics;

/// <param name="Point">Where the two touch.</param>
public readonly record struct Collision(Collider Other, Vector2 Point);
