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
    const float doorPost = .45f;
    const float wall = 1;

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
        if (FindWayRound(body, Vector2.Normalize(step)) is not { } aside) return false;
        body.Carry(aside * step.Length());
        PushOut(body, null);
        return true;
    }

    Vector2? FindWayRound(PhysicsBody body, Vector2 ahead)
    {
        var aside = new Vector2(ahead.Y, -ahead.X);
        if (IsFree(body, ahead * nose + aside * nose)) return aside;
        if (IsFree(body, ahead * nose - aside * nose)) return -aside;
        if (!body.FindsDoors) return null;
        if (IsDoor(body, ahead, aside)) return aside;
        return IsDoor(body, ahead, -aside) ? -aside : null;
    }

    /// <summary>Whether a wall ends here, and not something small that one walks up to.</summary>
    bool IsDoor(PhysicsBody body, Vector2 ahead, Vector2 aside) =>
        IsFree(body, ahead * nose + aside * doorPost) && !IsFree(body, ahead * nose - aside * wall);

    bool IsFree(PhysicsBody body, Vector2 way)
    {
        body.Carry(way);
        var isFree = FindDeepest(body, null) == null;
        body.Carry(-way);
        return isFree;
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
