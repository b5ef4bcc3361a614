using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.TapToWalk;

/// <summary>Turns a tapped point into the points to walk through: straight, round obstacles, or up to the first of them.</summary>
public sealed class WayFinder
{
    const float safeDeltaDestination = 0.5f;
    const float safeDeltaOrigin = 0.25f;
    // To either side, in widths of the agent. Whoever is sent straight may brush past a corner.
    const float halfWidth = 0.25f;
    const float wholeWidth = 0.6f;
    // Who brushes past a way out is gone.
    const float wideBerth = 0.75f;

    // About what the player sees, and a little more. So fine a plan finds every gap.
    const float sight = 15;
    const float fine = 0.25f;
    // The other bank is reached over the bridge, wherever that is.
    const float farAway = 120;
    const float coarse = 0.5f;

    readonly Collider agent;
    readonly LayerMask layers;
    readonly string moveableTag;
    readonly float round;
    readonly Obstacles obstacles;
    readonly LongWayFinder longWays;
    readonly List<ColliderHit> hits = [];

    public WayFinder(Collider agent, LayerMask layers, string moveableTag, float round)
    {
        (this.agent, this.layers, this.moveableTag, this.round) = (agent, layers, moveableTag, round);
        obstacles = new Obstacles(layers, agent);
        longWays = new LongWayFinder(obstacles, layers);
    }

    /// <param name="pathfinder">Asked when the straight way is not free.</param>
    public Queue<Vector2> Find(Vector2 origin, Vector2 destination, AStarLocalPathfinder? pathfinder)
    {
        var way = new Queue<Vector2>();
        obstacles.LookAround(origin, destination);
        if (IsFree(origin, destination, out var obstacle))
        {
            way.Enqueue(Snap(destination));
            return way;
        }
        if (pathfinder is not null && FindRound(origin, destination, pathfinder) is { } path) return path;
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

    /// <summary>Round whatever is in the way, or to the nearest place from where one gets no further: whoever sits at a table is never walked on.</summary>
    public Queue<Vector2>? FindRound(Vector2 origin, Vector2 destination, AStarLocalPathfinder pathfinder)
    {
        obstacles.LookAround(origin, destination);
        if (pathfinder.GetPath(origin, destination) is { Count: > 0 } path)
        {
            Log.Info("Found path with pathfinding");
            return Straighten(origin, path);
        }
        var detour = longWays.Find(origin, destination, fine, sight, fine, fine, mayGoOut: true)
            ?? (obstacles.IsWayOutMeant || obstacles.IsFree(destination, halfWidth) ? longWays.Find(origin, destination, coarse, farAway, coarse, coarse, mayGoOut: true) : null)
            ?? longWays.Find(origin, destination, fine, sight, fine, float.PositiveInfinity, mayGoOut: true);
        return detour is { Count: > 0 } ? Straighten(origin, detour) : null;
    }

    /// <summary>The way to where somebody can be met, over ice only where no other leads there; nothing when there is none.</summary>
    /// <param name="farthest">From so far they are met where one gets no nearer.</param>
    /// <param name="sightAt">Of the places from where they can be met, the one with the best sight is taken.</param>
    public Queue<Vector2>? FindNear(Vector2 origin, Vector2 place, float distance, float farthest, Func<Vector2, Sight>? sightAt = null)
    {
        obstacles.LookAround(origin, place);
        var path = longWays.Find(origin, place, fine, sight, distance, distance, mayGoOut: false, sightAt)
            ?? longWays.Find(origin, place, coarse, farAway, distance, farthest, mayGoOut: true, sightAt);
        if (path is not { Count: > 0 }) return null;
        var way = Straighten(origin, path);
        if (!LeadsOverIce(origin, way)) return way;
        obstacles.LookAround(origin, place, isDry: true);
        var dry = longWays.Find(origin, place, coarse, farAway, distance, distance, mayGoOut: false, sightAt);
        return dry is { Count: > 0 } ? Straighten(origin, dry) : way;
    }

    bool LeadsOverIce(Vector2 from, Queue<Vector2> way)
    {
        foreach (var turn in way)
        {
            if (FindHit(from, turn, Obstacles.IsIce, out _)) return true;
            from = turn;
        }
        return false;
    }

    Queue<Vector2> Straighten(Vector2 origin, Queue<Vector2> path) =>
        Shortcuts.Straighten(origin, [.. path], (from, to) => IsFree(from, to, out _, wholeWidth));

    static Vector2 Before(Vector2 obstacle, Vector2 from, Vector2 to) => obstacle - safeDeltaDestination * Vector2.Normalize(to - from);

    /// <summary>Whether the agent, as wide as it is, gets from one point to the other.</summary>
    bool IsFree(Vector2 from, Vector2 to, out Vector2 obstacle, float width = halfWidth)
    {
        obstacle = default;
        if (from == to) return true;
        var direction = Vector2.Normalize(to - from);
        var start = from + direction * safeDeltaOrigin;
        var side = direction.GetOrthogonal() * agent.Bounds.Size.X * width;
        if (!IsLineFree(start, to, out obstacle) || !IsLineFree(start + side, to + side, out obstacle) || !IsLineFree(start - side, to - side, out obstacle))
            return false;
        side = direction.GetOrthogonal() * agent.Bounds.Size.X * wideBerth;
        return !PassesWayOut(start + side, to + side, out obstacle) && !PassesWayOut(start - side, to - side, out obstacle);
    }

    bool PassesWayOut(Vector2 from, Vector2 to, out Vector2 obstacle) => FindHit(from, to, obstacles.IsOtherWayOut, out obstacle);

    bool IsLineFree(Vector2 from, Vector2 to, out Vector2 obstacle) => !FindHit(from, to, IsInTheWay, out obstacle);

    bool IsInTheWay(Collider collider) => collider.IsTrigger ? obstacles.IsOtherWayOut(collider)
        : collider.Object != agent.Object && (moveableTag == "" || collider.Object.Tag != moveableTag);

    bool FindHit(Vector2 from, Vector2 to, Predicate<Collider> isMeant, out Vector2 point)
    {
        PhysicsSystem.Current.Raycast(from + agent.Offset, to - from, from.DistanceTo(to), layers, hits);
        var index = hits.FindIndex(x => isMeant(x.Collider));
        point = index < 0 ? default : hits[index].Point;
        return index >= 0;
    }

    Vector2 Snap(Vector2 point) => round.IsAlmostZero() ? point : new(Snap(point.X), Snap(point.Y));

    float Snap(float value) => round * MathF.Round(value / round, MidpointRounding.ToEven);
}
