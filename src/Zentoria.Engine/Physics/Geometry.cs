using System.Numerics;

namespace Zentoria.Engine.Physics;

static class Geometry
{
    public static Vector2 ClosestPoint(PhysicsShape shape, Vector2 point)
    {
        if (!shape.IsCircle) return Vector2.Clamp(point, shape.Bounds.Min, shape.Bounds.Max);
        var away = point - shape.Center;
        var distance = away.Length();
        return distance <= shape.Radius ? point : shape.Center + away * (shape.Radius / distance);
    }

    /// <summary>How deep two shapes lie in each other (below 0: their distance) and the way out for the first.</summary>
    public static float Depth(PhysicsShape a, PhysicsShape b, out Vector2 wayOut)
    {
        if (a.IsCircle && b.IsCircle) return DepthOfCircles(a.Center - b.Center, a.Radius + b.Radius, out wayOut);
        if (a.IsCircle) return DepthInBox(a.Center - b.Center, a.Radius, b.HalfSize, out wayOut);
        if (b.IsCircle)
        {
            var depth = DepthInBox(b.Center - a.Center, b.Radius, a.HalfSize, out wayOut);
            wayOut = -wayOut;
            return depth;
        }
        return DepthOfBoxes(a.Center - b.Center, a.HalfSize + b.HalfSize, out wayOut);
    }

    static float DepthOfCircles(Vector2 between, float reach, out Vector2 wayOut)
    {
        var distance = between.Length();
        wayOut = distance > 0 ? between / distance : Vector2.UnitY;
        return reach - distance;
    }

    static float DepthInBox(Vector2 center, float radius, Vector2 half, out Vector2 wayOut)
    {
        var away = center - Vector2.Clamp(center, -half, half);
        var distance = away.Length();
        if (distance <= 0) return DepthOfBoxes(center, half + new Vector2(radius), out wayOut);
        wayOut = away / distance;
        return radius - distance;
    }

    static float DepthOfBoxes(Vector2 between, Vector2 reach, out Vector2 wayOut)
    {
        var depth = reach - Vector2.Abs(between);
        if (depth.X < depth.Y)
        {
            wayOut = new Vector2(between.X < 0 ? -1 : 1, 0);
            return depth.X;
        }
        wayOut = new Vector2(0, between.Y < 0 ? -1 : 1);
        return depth.Y;
    }

    /// <summary>Where two solid shapes meet.</summary>
    public static Vector2 MeetingPoint(PhysicsShape a, PhysicsShape b)
    {
        if (a.IsCircle) return ClosestPoint(b, a.Center);
        if (b.IsCircle) return ClosestPoint(a, b.Center);
        return (Vector2.Max(a.Bounds.Min, b.Bounds.Min) + Vector2.Min(a.Bounds.Max, b.Bounds.Max)) / 2;
    }

    /// <summary>The distance at which a ray enters the shape, 0 when it starts inside; false when it misses.</summary>
    public static bool Ray(PhysicsShape shape, Vector2 origin, Vector2 direction, float length, out float distance)
    {
        var isHit = shape.IsCircle
            ? RayToCircle(origin - shape.Center, direction, shape.Radius, out distance)
            : RayToBox(origin - shape.Center, direction, shape.HalfSize, out distance);
        return isHit && distance <= length;
    }

    static bool RayToCircle(Vector2 from, Vector2 direction, float radius, out float distance)
    {
        distance = 0;
        var outside = from.LengthSquared() - radius * radius;
        if (outside <= 0) return true;
        var along = Vector2.Dot(from, direction);
        var root = along * along - outside;
        if (along > 0 || root < 0) return false;
        distance = -along - MathF.Sqrt(root);
        return true;
    }

    static bool RayToBox(Vector2 from, Vector2 direction, Vector2 half, out float distance)
    {
        distance = 0;
        var last = float.PositiveInfinity;
        return Cut(from.X, direction.X, half.X, ref distance, ref last) && Cut(from.Y, direction.Y, half.Y, ref distance, ref last);
    }

    static bool Cut(float from, float direction, float half, ref float first, ref float last)
    {
        if (direction == 0) return MathF.Abs(from) <= half;
        var enter = (-half - from) / direction;
        var leave = (half - from) / direction;
        first = MathF.Max(first, MathF.Min(enter, leave));
        last = MathF.Min(last, MathF.Max(enter, leave));
        return first <= last;
    }
}
