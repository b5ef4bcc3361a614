using Zentoria.Toolkit.Utilities;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Vehicles;

/// <summary>Finds the way of a vehicle round islands and corners.</summary>
sealed class VehicleWays(VehicleWaters waters)
{
    const float step = .5f;
    const float fine = .25f;
    /// <summary>Nobody rows round an island to be one step nearer.</summary>
    const float trouble = .1f;

    static readonly (int X, int Y)[] neighbours = [(0, 1), (0, -1), (-1, 0), (1, 0)];

    readonly Dictionary<(int X, int Y), bool> plan = [];

    /// <summary>To where it gets nearest to the place.</summary>
    public Queue<Vector2> Find(Vector2 from, Vector2 to)
    {
        if (IsFree(from, to)) return new([to]);
        var before = new Dictionary<(int X, int Y), (int X, int Y)>();
        var (open, next) = (new Queue<((int X, int Y) Cell, int Steps)>(), new Queue<Vector2>());
        foreach (var corner in CornersOf(from))
            if (IsOpen(corner) && before.TryAdd(corner, corner)) open.Enqueue((corner, 1));
        ((int X, int Y)? end, var least) = (null, from.DistanceTo(to));
        while (open.TryDequeue(out var at))
        {
            var left = PlaceOf(at.Cell).DistanceTo(to) + at.Steps * step * trouble;
            if (left < least) (end, least) = (at.Cell, left);
            foreach (var (x, y) in neighbours)
                if ((at.Cell.X + x, at.Cell.Y + y) is var other && IsOpen(other) && before.TryAdd(other, at.Cell)) open.Enqueue((other, at.Steps + 1));
        }
        if (end is not { } last) return new([from]);
        var way = new Stack<Vector2>();
        if (IsFree(PlaceOf(last), to)) way.Push(to);
        way.Push(PlaceOf(last));
        for (; before[last] != last; last = before[last]) way.Push(PlaceOf(before[last]));
        return Shortcuts.Straighten(from, [.. way], IsFree);
    }

    bool IsFree(Vector2 from, Vector2 to)
    {
        var steps = (int)(from.DistanceTo(to) / fine) + 1;
        for (var i = 1; i <= steps; i++)
            if (!waters.HasRoom(Vector2.Lerp(from, to, (float)i / steps))) return false;
        return true;
    }

    bool IsOpen((int X, int Y) cell) => plan.TryGetValue(cell, out var isOpen) ? isOpen : plan[cell] = waters.HasRoom(PlaceOf(cell));

    static Vector2 PlaceOf((int X, int Y) cell) => new Vector2(cell.X, cell.Y) * step;

    static (int X, int Y)[] CornersOf(Vector2 place)
    {
        var (x, y) = ((int)MathF.Floor(place.X / step), (int)MathF.Floor(place.Y / step));
        return [(x, y), (x + 1, y), (x, y + 1), (x + 1, y + 1)];
    }
}
