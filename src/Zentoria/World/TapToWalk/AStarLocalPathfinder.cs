using Zentoria.Engine.Physics;
using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.TapToWalk;

/// <summary>
/// Finds a way round obstacles over a small grid laid out for one search: around start and target, anchored at the start.
/// </summary>
public sealed class AStarLocalPathfinder(float cellSize, float areaMinSize, LayerMask walkableLayerMask, Collider? agentCollider)
{
    const int stepLimit = 1000;
    // About what the player sees, and a little more.
    const float wideMargin = 15;
    const int wideStepLimit = 12000;
    // Somebody on the other bank is met over the bridge, wherever that is.
    const float farMargin = 120;
    const int farStepLimit = 40000;
    const float aroundExit = 1;
    // Half a cell finds the gaps that a coarse grid, anchored anywhere, steps over.
    const float fine = 0.5f;

    static readonly (int X, int Y)[] neighbours = [(0, 1), (0, -1), (-1, 0), (1, 0)];

    readonly List<Collider> found = [];
    // The chair one gets up from does not stand in the way.
    readonly List<Collider> left = [];
    // Doors and roads that the target lies at. Whoever walks past the others does not go out there.
    readonly List<Collider> meant = [];
    bool mayPassExits;
    bool hasMetExit;

    /// <summary>Cell centres to walk through, without the start; the last lies near the target. Nothing without a way.</summary>
    public Queue<Vector2>? GetPath(Vector2 start, Vector2 target) => Search(start, target, cellSize, cellSize / 2, areaMinSize, stepLimit, out _);

    /// <summary>A longer way round, or to the nearest place from where one gets no further: whoever sits at a table is never walked on.</summary>
    public Queue<Vector2>? GetPathTowards(Vector2 start, Vector2 target) =>
        Search(start, target, cellSize * fine, cellSize / 2, wideMargin, wideStepLimit, out var nearest) ?? PastExits(start, target, cellSize / 2) ?? (nearest.Parent is null ? null : WayTo(nearest));

    /// <summary>The way to the first place that is no further from the target than this. Nothing without a way.</summary>
    public Queue<Vector2>? GetPathNear(Vector2 start, Vector2 target, float distance) =>
        Search(start, target, cellSize * fine, distance, wideMargin, wideStepLimit, out _) ?? Search(start, target, cellSize, distance, farMargin, farStepLimit, out _) ?? PastExits(start, target, distance);

    /// <summary>Where no other way leads there.</summary>
    Queue<Vector2>? PastExits(Vector2 start, Vector2 target, float distance)
    {
        if (!hasMetExit) return null;
        mayPassExits = true;
        var way = Search(start, target, cellSize * fine, distance, wideMargin, wideStepLimit, out _);
        mayPassExits = false;
        return way;
    }

    Queue<Vector2>? Search(Vector2 start, Vector2 target, float cellSize, float nearEnough, float margin, int limit, out Node nearest)
    {
        PhysicsSystem.Current.OverlapPoint(start, walkableLayerMask, left);
        left.RemoveAll(IsNoObstacle);
        FindExits(target, walkableLayerMask, meant);
        hasMetExit = false;
        var low = Vector2.Min(start, target) - new Vector2(margin);
        var high = Vector2.Max(start, target) + new Vector2(margin);
        var first = new Node((0, 0), start, null, 0, start.DistanceTo(target));
        var nodes = new Dictionary<(int, int), Node?> { [first.Cell] = first };
        // Among equals the one found first.
        var open = new PriorityQueue<Node, (float Whole, float Left, int Number)>();
        open.Enqueue(first, default);
        nearest = first;

        for (var taken = 0; taken < limit && TryTakeBest(open, out var node); taken++)
        {
            if (node.HCost < nearest.HCost) nearest = node;
            if (node.HCost <= nearEnough) return WayTo(node);
            foreach (var (x, y) in neighbours)
            {
                var cell = (node.Cell.X + x, node.Cell.Y + y);
                var position = start + new Vector2(cell.Item1, cell.Item2) * cellSize;
                if (position.X < low.X || position.Y < low.Y || position.X > high.X || position.Y > high.Y) continue;
                if (!nodes.TryGetValue(cell, out var next))
                {
                    next = IsWalkable(position) ? new Node(cell, position, null, float.PositiveInfinity, position.DistanceTo(target)) { Number = nodes.Count } : null;
                    nodes[cell] = next;
                }
                var cost = node.GCost + cellSize;
                if (next is null || next.IsClosed || next.GCost <= cost) continue;
                (next.GCost, next.Parent) = (cost, node);
                open.Enqueue(next, (next.FCost, next.HCost, next.Number));
            }
        }
        return null;
    }

    static bool TryTakeBest(PriorityQueue<Node, (float, float, int)> open, out Node node)
    {
        // A node whose way became shorter stands in the queue twice.
        while (open.TryDequeue(out node!, out _))
        {
            if (node.IsClosed) continue;
            node.IsClosed = true;
            return true;
        }
        return false;
    }

    Queue<Vector2> WayTo(Node last)
    {
        var way = new Stack<Vector2>();
        for (var node = last; node.Parent is { } parent; node = parent) way.Push(node.Position);
        while (way.Count > 1 && IsAtChair(way.Peek())) way.Pop();
        return new Queue<Vector2>(way);
    }

    /// <summary>Getting up is one step, and as long as whoever gets up is wide.</summary>
    bool IsAtChair(Vector2 position)
    {
        if (left.Count == 0 || agentCollider is null) return false;
        PhysicsSystem.Current.OverlapCircle(position, agentCollider.Bounds.Size.X / 2, walkableLayerMask, found);
        return found.Exists(left.Contains);
    }

    bool IsWalkable(Vector2 position)
    {
        PhysicsSystem.Current.OverlapCircle(position, cellSize / 2, walkableLayerMask, found);
        foreach (var collider in found)
            if (!IsNoObstacle(collider) && !left.Contains(collider)) return false;
        return true;
    }

    bool IsNoObstacle(Collider collider)
    {
        if (collider == agentCollider) return true;
        if (!collider.IsTrigger) return false;
        if (mayPassExits || !IsExit(collider) || meant.Contains(collider)) return true;
        hasMetExit = true;
        return false;
    }

    /// <summary>They lie on the ground; the many things to look at do not have to be asked.</summary>
    public static bool IsExit(Collider collider) => collider.Object.Layer == 0 && collider.Get<ITeleporter>() is not null;

    /// <summary>Those at which one goes out, having walked there.</summary>
    public static void FindExits(Vector2 target, LayerMask layers, List<Collider> exits)
    {
        PhysicsSystem.Current.OverlapCircle(target, aroundExit, layers, exits);
        exits.RemoveAll(static x => !IsExit(x));
    }

    sealed class Node((int X, int Y) cell, Vector2 position, Node? parent, float gCost, float hCost)
    {
        public (int X, int Y) Cell => cell;
        public Vector2 Position => position;
        public Node? Parent { get; set; } = parent;
        public float GCost { get; set; } = gCost;
        public float HCost => hCost;
        public float FCost => GCost + hCost;
        public int Number { get; init; }
        public bool IsClosed { get; set; }
    }
}
