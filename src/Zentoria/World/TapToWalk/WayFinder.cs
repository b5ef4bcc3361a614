using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.TapToWalk;

/// <summary>Turns a tapped point into the points to walk through: straight, round obstacles, or up to the first of them.</summary>
public sealed class WayFinder(Collider agent, LayerMask layers, string moveableTag, float round)
{
    const float safeDeltaDestination = 0.5f;
    const float safeDeltaOrigin = 0.25f;
    // To either side, in widths of the agent. Whoever is sent straight may brush past a corner.
    const float halfWidth = 0.25f;
    const float wholeWidth = 0.6f;
    // Who brushes past a way out is gone.
    const float wideBerth = 0.75f;

    readonly List<ColliderHit> hits = [];
    readonly List<Collider> exits = [];

    /// <param name="pathfinder">Asked when the straight way is not free.</param>
    public Queue<Vector2> Find(Vector2 origin, Vector2 destination, AStarLocalPathfinder? pathfinder)
    {
        var way = new Queue<Vector2>();
        AStarLocalPathfinder.FindExits(destination, layers, exits);
        if (IsFree(origin, destination, out var obstacle))
        {
            way.Enqueue(Snap(destination));
            return way;
        }
        if (pathfinder?.GetPath(origin, destination) is { Count: > 0 } path)
        {
            Log.Info("Found path with pathfinding");
            return Straighten(origin, path);
        }
        if (pathfinder?.GetPathTowards(origin, destination) is { Count: > 0 } detour) return Straighten(origin, detour);
        var sideways = new Vector2(destination.X, origin.Y);
        var upright = new Vector2(origin.X, destination.Y);
        if (IsFree(origin, sideways, out _)) AddLegs(sideways, sideways);
        else if (IsFree(origin, upright, out _)) AddLegs(upright, Snap(upright));
        else way.Enqueue(Snap(Before(obstacle, origin, destination)));
        return way;

        void AddLegs(Vector2 corner, Vector2 firstPoint)
        {
            way.Enqueue(firstPoint);
            way.Enqueue(IsFree(corner, destination, out var hit) ? destination : Before(hit, corner, destination));
        }
    }

    /// <summary>When the straight way has turned out not to be free.</summary>
    public Queue<Vector2>? FindDetour(Vector2 origin, Vector2 destination, AStarLocalPathfinder pathfinder)
    {
        AStarLocalPathfinder.FindExits(destination, layers, exits);
        return pathfinder.GetPath(origin, destination) is { Count: > 0 } path ? Straighten(origin, path) : null;
    }

    /// <summary>The way to where somebody can be met; nothing when there is none.</summary>
    public Queue<Vector2>? FindNear(Vector2 origin, Vector2 place, float distance, AStarLocalPathfinder pathfinder)
    {
        AStarLocalPathfinder.FindExits(place, layers, exits);
        return pathfinder.GetPathNear(origin, place, distance) is { Count: > 0 } path ? Straighten(origin, path) : null;
    }

    /// <summary>Leaves out the points between two that see each other, so that nobody walks in steps across a square.</summary>
    Queue<Vector2> Straighten(Vector2 origin, Queue<Vector2> path)
    {
        var way = new Queue<Vector2>();
        var (from, last) = (origin, path.Dequeue());
        foreach (var next in path)
        {
            if (!IsFree(from, next, out _, wholeWidth))
            {
                way.Enqueue(last);
                from = last;
            }
            last = next;
        }
        way.Enqueue(last);
        return way;
    }

    static Vector2 Before(Vector2 obstacle, Vector2 from, Vector2 to) => obstacle - safeDeltaDestination * Vector2.Normalize(to - from);

    /// <summary>Whether the agent, as wide as it is, gets from one point to the other.</summary>
    bool IsFree(Vector2 from, Vector2 to, out Vector2 obstacle, float width = halfWidth)
    {
        obstacle = default;
        if (from == to) return true;
        var direction = Vector2.Normalize(to - from);
        var start = from + direction * safeDeltaOrigin;
        var side = direction.GetOrthogonal() * agent.Bounds.Size.X * width;
        if (!IsLineFree(start, to, out obstacle) || !IsLineFree(start + side, to + side, out obstacle) || !IsLineFree(start - side, to - side, out obstacle)) return false;
        side = direction.GetOrthogonal() * agent.Bounds.Size.X * wideBerth;
        return !PassesExit(start + side, to + side, out obstacle) && !PassesExit(start - side, to - side, out obstacle);
    }

    bool PassesExit(Vector2 from, Vector2 to, out Vector2 obstacle)
    {
        PhysicsSystem.Current.Raycast(from + agent.Offset, to - from, from.DistanceTo(to), layers, hits);
        var exit = hits.FindIndex(IsOtherExit);
        obstacle = exit < 0 ? default : hits[exit].Point;
        return exit >= 0;
    }

    bool IsOtherExit(ColliderHit hit) => hit.Collider.IsTrigger && AStarLocalPathfinder.IsExit(hit.Collider) && !exits.Contains(hit.Collider);

    bool IsLineFree(Vector2 from, Vector2 to, out Vector2 obstacle)
    {
        obstacle = default;
        PhysicsSystem.Current.Raycast(from + agent.Offset, to - from, from.DistanceTo(to), layers, hits);
        foreach (var hit in hits)
        {
            if (hit.Collider.IsTrigger && !IsOtherExit(hit) || hit.Collider.Object == agent.Object || moveableTag != "" && hit.Collider.Object.Tag == moveableTag) continue;
            obstacle = hit.Point;
            return false;
        }
        return true;
    }

    Vector2 Snap(Vector2 point) => round.IsAlmostZero() ? point : new(Snap(point.X), Snap(point.Y));

    float Snap(float value) => round * MathF.Round(value / round, MidpointRounding.ToEven);
}
