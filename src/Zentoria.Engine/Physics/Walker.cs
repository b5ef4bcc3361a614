using System.Numerics;

namespace Zentoria.Engine.Physics;

/// <summary>
/// Moves bodies so that solid shapes hold them back: in steps of half a radius, so that no wall is jumped over, each time
/// pushed out of the deepest overlap first, so that seams between walls cannot be felt.
/// </summary>
sealed class Walker(Grid grid, ContactTable contacts)
{
    const int mostCorrections = 4;
    const float tolerance = 1e-5f;
    const float nose = .21f;

    readonly List<PhysicsShape> near = [];

    public void Move(PhysicsBody body, float seconds)
    {
        var step = body.Destination is { } destination ? destination - body.Position : body.Velocity * seconds;
        body.Destination = null;
        if (step != Vector2.Zero && body.IsSimulated) Move(body, step, null);
    }

    /// <param name="pusher">The body that pushes this one; it follows, so it is no obstacle.</param>
    void Move(PhysicsBody body, Vector2 step, PhysicsBody? pusher)
    {
        var parts = Math.Max(1, (int)MathF.Ceiling(step.Length() / (SmallestRadius(body) / 2)));
        for (var i = 0; i < parts; i++)
        {
            var before = body.Position;
            body.Carry(step / parts);
            PushOut(body, pusher);
            if (Vector2.DistanceSquared(before, body.Position) < tolerance * tolerance && (pusher != null || !Slip(body, step / parts))) break;
        }
        foreach (var shape in body.Shapes)
        {
            grid.Update(shape);
            contacts.Wait(shape);
        }
    }

    /// <summary>Round a nose of the wall that one walks along, if the way is free a little beside it.</summary>
    bool Slip(PhysicsBody body, Vector2 step)
    {
        var ahead = Vector2.Normalize(step);
        for (var side = -1; side <= 1; side += 2)
        {
            var aside = new Vector2(-ahead.Y, ahead.X) * side;
            var way = aside * nose + ahead * nose;
            body.Carry(way);
            var isFree = FindDeepest(body, null) == null;
            body.Carry(-way);
            if (!isFree) continue;
            body.Carry(aside * step.Length());
            PushOut(body, null);
            return true;
        }
        return false;
    }

    static float SmallestRadius(PhysicsBody body)
    {
        var smallest = float.PositiveInfinity;
        foreach (var shape in body.Shapes)
            if (!shape.IsTrigger) smallest = MathF.Min(smallest, MathF.Min(shape.HalfSize.X, shape.HalfSize.Y));
        return MathF.Max(smallest, .01f);
    }

    void PushOut(PhysicsBody body, PhysicsBody? pusher)
    {
        for (var i = 0; i < mostCorrections; i++)
        {
            if (FindDeepest(body, pusher) is not { } overlap) return;
            var (own, other, wayOut, depth) = overlap;
            if (pusher == null && other.Body is { IsPushable: true } pushed)
            {
                Move(pushed, -wayOut * depth, body);
                depth = Geometry.Depth(own, other, out wayOut);
            }
            if (depth > 0) body.Carry(wayOut * depth);
        }
    }

    (PhysicsShape Own, PhysicsShape Other, Vector2 WayOut, float Depth)? FindDeepest(PhysicsBody body, PhysicsBody? pusher)
    {
        (PhysicsShape, PhysicsShape, Vector2, float)? found = null;
        var deepest = tolerance;
        foreach (var own in body.Shapes)
        {
            if (own.IsTrigger) continue;
            near.Clear();
            grid.Find(own.Bounds, near);
            foreach (var other in near)
            {
                if (other.IsTrigger || other.Body == body || pusher != null && other.Body == pusher) continue;
                var depth = Geometry.Depth(own, other, out var wayOut);
                if (depth <= deepest) continue;
                deepest = depth;
                found = (own, other, wayOut, depth);
            }
        }
        return found;
    }
}
