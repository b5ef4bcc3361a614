using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.TapToWalk;

/// <summary>
/// Finds long ways, and the end of those that lead nowhere: draws a plan of all that stands about, then spreads over its free
/// ground from the start until it comes near enough. A search of thousands of places asks the world only once.
/// </summary>
sealed class LongWayFinder(Obstacles obstacles, LayerMask layers)
{
    const float body = .25f;

    // Whoever stands in a corner touches both walls, and still gets out.
    const float firstSteps = .5f, leaning = .19f;

    enum Ground : byte { Free, Wall, WayOut }

    /// <summary>So much farther one goes, in tiles, to be met where one is seen.</summary>
    const float longestDetour = 8;

    static readonly (int X, int Y)[] neighbours = [(0, 1), (0, -1), (-1, 0), (1, 0)];

    readonly List<Collider> found = [];
    Ground[] plan = [];
    /// <summary>How many it takes to get there, the start included; 0 where nobody has come yet.</summary>
    int[] steps = [];
    /// <summary>The places, in the order in which they were reached.</summary>
    int[] reached = [];
    int width, height;
    Vector2 origin;
    float cellSize;

    /// <summary>The way to the first place that is no further from the target than this, else to the nearest one if that is near enough.</summary>
    /// <param name="margin">How far to look around start and target.</param>
    /// <param name="mayGoOut">Past ways out that are not meant, where no other way leads there.</param>
    /// <param name="sightAt">Of the places that are near enough, the one with the best sight is taken.</param>
    public Queue<Vector2>? Find(Vector2 start, Vector2 target, float cellSize, float margin, float near, float nearEnough, bool mayGoOut,
        Func<Vector2, Sight>? sightAt = null)
    {
        Draw(start, target, cellSize, margin, roomAtStart: body);
        if (IsShutIn(CellAt(start))) Draw(start, target, cellSize, margin, roomAtStart: leaning);
        var (end, distance) = Spread(start, target, near, mayGoOut: false, sightAt, out var hasMetWayOut);
        var way = distance <= nearEnough ? WayTo(end, start) : null;
        if (distance <= near || !hasMetWayOut || !mayGoOut) return way;
        (end, distance) = Spread(start, target, near, mayGoOut: true, sightAt, out _);
        return distance <= near ? WayTo(end, start) : way;
    }

    void Draw(Vector2 start, Vector2 target, float cellSize, float margin, float roomAtStart)
    {
        this.cellSize = cellSize;
        var (left, down) = (StepsTo(Math.Min(start.X, target.X) - margin, start.X), StepsTo(Math.Min(start.Y, target.Y) - margin, start.Y));
        width = StepsTo(Math.Max(start.X, target.X) + margin, start.X) - left + 1;
        height = StepsTo(Math.Max(start.Y, target.Y) + margin, start.Y) - down + 1;
        origin = start + new Vector2(left, down) * cellSize;
        if (plan.Length < width * height) (plan, steps, reached) = (new Ground[width * height], new int[width * height], new int[width * height]);
        Array.Clear(plan, 0, width * height);
        PhysicsSystem.Current.OverlapBox(new Bounds(origin, origin + new Vector2(width, height) * cellSize).Grown(body), layers, found);
        foreach (var collider in found)
            if (obstacles.IsSolid(collider)) Draw(collider, Ground.Wall, start, roomAtStart);
            else if (obstacles.IsOtherWayOut(collider)) Draw(collider, Ground.WayOut, start, roomAtStart);
        // The next long way may be far off, and these walls gone by then.
        found.Clear();

        int StepsTo(float place, float from) => (int)MathF.Round((place - from) / cellSize);
    }

    void Draw(Collider collider, Ground ground, Vector2 start, float roomAtStart)
    {
        var box = collider.Bounds.Grown(body);
        var (left, right) = Range(box.Min.X - origin.X, box.Max.X - origin.X, width);
        var (bottom, top) = Range(box.Min.Y - origin.Y, box.Max.Y - origin.Y, height);
        for (var y = bottom; y <= top; y++)
            for (var x = left; x <= right; x++)
            {
                ref var cell = ref plan[y * width + x];
                var place = origin + new Vector2(x, y) * cellSize;
                if (cell != Ground.Wall && collider.ClosestPoint(place).DistanceTo(place) <= (place.DistanceTo(start) < firstSteps ? roomAtStart : body))
                    cell = ground;
            }

        (int, int) Range(float low, float high, int count) =>
            (Math.Max(0, (int)MathF.Ceiling(low / cellSize)), Math.Min(count - 1, (int)MathF.Floor(high / cellSize)));
    }

    /// <summary>To the first place that is near enough, and seen if there is one not much farther; else all over the ground, and the nearest is told.</summary>
    (int End, float Distance) Spread(Vector2 start, Vector2 target, float near, bool mayGoOut, Func<Vector2, Sight>? sightAt, out bool hasMetWayOut)
    {
        hasMetWayOut = false;
        Array.Clear(steps, 0, width * height);
        var (end, distance) = (CellAt(start), start.DistanceTo(target));
        steps[end] = 1;
        reached[0] = end;
        var sight = distance <= near ? SightAt(start) : Sight.Hidden;
        if (sight == Sight.None) distance = float.PositiveInfinity;
        if (distance <= near && sight == Sight.Best) return (end, distance);
        var first = end;
        for (int i = 0, count = 1; i < count; i++)
        {
            var at = reached[i];
            if (distance <= near && (steps[at] - steps[first]) * cellSize > longestDetour) break;
            foreach (var (x, y) in neighbours)
            {
                if (!IsInside(at % width + x, at / width + y)) continue;
                var next = at + y * width + x;
                hasMetWayOut |= plan[next] == Ground.WayOut;
                if (steps[next] > 0 || plan[next] == Ground.Wall || plan[next] == Ground.WayOut && !mayGoOut) continue;
                steps[next] = steps[at] + 1;
                reached[count++] = next;
                var left = PlaceOf(next).DistanceTo(target);
                if (distance > near)
                {
                    if (left >= distance) continue;
                    sight = left <= near ? SightAt(PlaceOf(next)) : Sight.Hidden;
                    if (sight == Sight.None) continue;
                    (end, distance) = (next, left);
                    if (left <= near) first = next;
                }
                else if (left <= near && SightAt(PlaceOf(next)) is var other && other > sight) (end, sight) = (next, other);
                if (sight == Sight.Best) return (end, distance);
            }
        }
        return (end, distance);

        Sight SightAt(Vector2 place) => sightAt?.Invoke(place) ?? Sight.Best;
    }

    /// <summary>Back step by step, of all shortest ways the one that stays closest to the straight line.</summary>
    Queue<Vector2> WayTo(int end, Vector2 start)
    {
        var way = new Stack<Vector2>();
        for (var at = end; steps[at] > 1;)
        {
            way.Push(PlaceOf(at));
            var (before, least) = (at, float.MaxValue);
            foreach (var (x, y) in neighbours)
            {
                if (!IsInside(at % width + x, at / width + y)) continue;
                var next = at + y * width + x;
                if (steps[next] == steps[at] - 1 && PlaceOf(next).DistanceTo(start) is var left && left < least) (before, least) = (next, left);
            }
            at = before;
        }
        while (way.Count > 1 && obstacles.IsAtSeat(way.Peek())) way.Pop();
        return new Queue<Vector2>(way);
    }

    bool IsShutIn(int cell) =>
        Array.TrueForAll(neighbours, x => !IsInside(cell % width + x.X, cell / width + x.Y) || plan[cell + x.Y * width + x.X] == Ground.Wall);

    bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    int CellAt(Vector2 place) => (int)MathF.Round((place.Y - origin.Y) / cellSize) * width + (int)MathF.Round((place.X - origin.X) / cellSize);

    Vector2 PlaceOf(int cell) => origin + new Vector2(cell % width, cell / width) * cellSize;
}
