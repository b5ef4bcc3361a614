using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.TapToWalk;

/// <summary>
/// Finds a way round obstacles over a small grid laid out for one search: around start and target, anchored at the start.
/// </summary>
public sealed class AStarLocalPathfinder(float cellSize, float areaMinSize, LayerMask walkableLayerMask, Collider? agentCollider)
{
    const int stepLimit = 1000;

    static readonly (int X, int Y)[] neighbours = [(0, 1), (0, -1), (-1, 0), (1, 0)];

    readonly Obstacles obstacles = new(walkableLayerMask, agentCollider);

    /// <summary>Cell centres to walk through, without the start; the last lies near the target. Nothing without a way.</summary>
    public Queue<Vector2>? GetPath(Vector2 start, Vector2 target)
    {
        obstacles.LookAround(start, target);
        var low = Vector2.Min(start, target) - new Vector2(areaMinSize);
        var high = Vector2.Max(start, target) + new Vector2(areaMinSize);
        var first = new Node((0, 0), start, null, 0, start.DistanceTo(target));
        var nodes = new Dictionary<(int, int), Node?> { [first.Cell] = first };
        // Among equals the one found first.
        var open = new PriorityQueue<Node, (float Whole, float Left, int Number)>();
        open.Enqueue(first, default);

        for (var taken = 0; taken < stepLimit && TryTakeBest(open, out var node); taken++)
        {
            if (IsWithin(node.Position, target)) return WayTo(node);
            foreach (var (x, y) in neighbours)
            {
                var cell = (node.Cell.X + x, node.Cell.Y + y);
                var position = start + new Vector2(cell.Item1, cell.Item2) * cellSize;
                if (position.X < low.X || position.Y < low.Y || position.X > high.X || position.Y > high.Y) continue;
                if (!nodes.TryGetValue(cell, out var next))
                {
                    next = obstacles.IsFree(position, cellSize / 2)
                        ? new Node(cell, position, null, float.PositiveInfinity, position.DistanceTo(target)) { Number = nodes.Count } : null;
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

    /// <summary>Whether the target lies in the cell, be it in its corner.</summary>
    bool IsWithin(Vector2 cell, Vector2 target) => Vector2.Abs(target - cell) is var away && MathF.Max(away.X, away.Y) <= cellSize / 2;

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
        while (way.Count > 1 && obstacles.IsAtSeat(way.Peek())) way.Pop();
        return new Queue<Vector2>(way);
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
