using System.Numerics;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.World.Maps;

/// <summary>Where feet find room, in cells of a fifth of a tile.</summary>
public sealed class MapFloor
{
    const int fine = 5;
    static readonly Vector2 feet = new(.6f, .4f);

    /// <summary>An arch is drawn from the side: two pass each other on a deck that looks so much narrower than it is.</summary>
    const float narrowing = .64f;

    /// <summary>Whoever stands farther back is still drawn behind the others on the arch.</summary>
    const float farther = .02f;

    static readonly Vector2 onCushion = new(.5f, .35f);

    /// <summary>A house is drawn so much higher than the ground it hides, as whoever stands there shows their head.</summary>
    const float head = 1;

    const float doorstep = .7f;

    readonly Bounds area;
    readonly int columns, rows;
    readonly bool[] shut;
    readonly MapFeet[] arches;
    readonly Bounds[] houses;
    readonly Vector2[] cushions;

    public MapFloor(MapRoom room, Func<MapLimits, bool> isNow)
    {
        area = room.Bounds;
        (columns, rows) = (room.Ground.Columns * fine, room.Ground.Rows * fine);
        shut = new bool[columns * rows];
        foreach (var box in room.Shut)
            Fill(box, true);
        var boxes = room.Things.Where(thing => isNow(thing.Limits)).SelectMany(thing => thing.Feet).ToList();
        arches = [.. boxes.Where(box => box.Rise > 0)];
        houses = [.. boxes.Where(box => box.Kind == MapFeetKind.Hides).Select(box => box.Box with { Max = box.Box.Max + new Vector2(0, head) })];
        cushions = [.. room.Things.Where(thing => thing is { Trait: MapTrait.Cushion, Layer: MapLayer.Flat } && isNow(thing.Limits))
            .SelectMany(thing => thing.Places).Select(place => place.At + new Vector2(0, .1f))];
        foreach (var box in boxes.Where(box => box.Kind == MapFeetKind.Walk))
            Fill(box.Box, false);
        foreach (var box in boxes.Where(box => box.Kind != MapFeetKind.Walk))
            Fill(box.Box, true);
    }

    /// <summary>Whether somebody can stand with the feet at this point.</summary>
    public bool IsFree(Vector2 point)
    {
        var (left, top, right, bottom) = Cells(new Bounds(point - new Vector2(feet.X / 2, 0), point + new Vector2(feet.X / 2, feet.Y)));
        if (left < 0 || top < 0 || right > columns || bottom > rows) return false;
        for (var row = top; row < bottom; row++)
            for (var column = left; column < right; column++)
                if (shut[row * columns + column]) return false;
        return true;
    }

    /// <summary>How much higher than the ground one stands on an arch, and how much nearer that is drawn, behind its front rail.</summary>
    public (float Height, float Nearer) Arch(Vector2 point)
    {
        foreach (var arch in arches)
            if (arch.Box.Contains(point))
            {
                var along = (point.X - arch.Box.Center.X) / (arch.Box.Size.X / 2);
                var (steepness, back) = (1 - along * along, point.Y - arch.Box.Min.Y);
                return (arch.Rise * steepness - back * narrowing * Math.Min(1, 2 * steepness), back * (1 - farther) + .05f);
            }
        return default;
    }

    /// <summary>Where one kneels on the cushion at this point.</summary>
    public Vector2? CushionAt(Vector2 point)
    {
        foreach (var cushion in cushions)
            if (Vector2.Abs(point - cushion) is var away && away.X < onCushion.X && away.Y < onCushion.Y) return cushion;
        return null;
    }

    /// <summary>The ground before the house that is drawn at this point.</summary>
    /// <returns>Nothing where nobody can stand before it, and for whoever is behind it and sees through its roof.</returns>
    public Vector2? FrontOf(Vector2 point, Vector2 seenFrom)
    {
        var drawn = Array.FindAll(houses, house => house.Contains(point));
        if (drawn.Length == 0 || Array.Exists(drawn, house => house.Contains(seenFrom))) return null;
        var house = drawn.MinBy(house => house.Min.Y);
        for (var aside = 0f; aside < house.Size.X; aside += 1f / fine)
            foreach (var x in (ReadOnlySpan<float>)[point.X - aside, point.X + aside])
                if (x > house.Min.X && x < house.Max.X && new Vector2(x, house.Min.Y - doorstep) is var front && IsFree(front)) return front;
        return null;
    }

    /// <summary>Whether one gets from one point to the other in a straight line.</summary>
    public bool IsFree(Vector2 from, Vector2 to)
    {
        var steps = (int)(Vector2.Distance(from, to) * fine) + 1;
        for (var step = 0; step <= steps; step++)
            if (!IsFree(Vector2.Lerp(from, to, (float)step / steps))) return false;
        return true;
    }

    /// <summary>
    /// Everything in the way as upright boxes: runs of cells, joined downwards where they are equal. Bridges and steps
    /// are open in them, so that they can be put into a world of physics as they are.
    /// </summary>
    public List<Bounds> Walls()
    {
        var walls = new List<Bounds>();
        var open = new Dictionary<(int From, int To), int>();
        for (var row = 0; row <= rows; row++)
        {
            var runs = row < rows ? Runs(row) : [];
            foreach (var (run, top) in open)
                if (!runs.Contains(run)) walls.Add(new Bounds(Corner(run.From, row), Corner(run.To, top)));
            open = runs.ToDictionary(run => run, run => open.GetValueOrDefault(run, row));
        }
        return walls;
    }

    HashSet<(int From, int To)> Runs(int row)
    {
        var runs = new HashSet<(int, int)>();
        var cells = shut.AsSpan(row * columns, columns);
        for (var at = 0; at < columns; at++)
        {
            var from = at;
            while (at < columns && cells[at])
                at++;
            if (at > from) runs.Add((from, at));
        }
        return runs;
    }

    Vector2 Corner(int column, int row) => new(area.Min.X + (float)column / fine, area.Max.Y - (float)row / fine);

    void Fill(Bounds box, bool value)
    {
        var (left, top, right, bottom) = Cells(box);
        (left, right) = (Math.Clamp(left, 0, columns), Math.Clamp(right, 0, columns));
        for (var row = Math.Max(0, top); row < Math.Min(rows, bottom); row++)
            shut.AsSpan(row * columns + left, Math.Max(0, right - left)).Fill(value);
    }

    (int Left, int Top, int Right, int Bottom) Cells(Bounds box) => (
        Cell(box.Min.X - area.Min.X), Cell(area.Max.Y - box.Max.Y), Cell(box.Max.X - area.Min.X), Cell(area.Max.Y - box.Min.Y));

    static int Cell(float distance) => (int)MathF.Round(distance * fine);
}
