using System.Numerics;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Content.Maps;

/// <summary>A room while it is read: the file counts tiles from the room's top left corner downwards, the world upwards.</summary>
sealed class RoomDraft(string name, Vector2 corner, MapTables tables)
{
    public List<(string Signs, MapLine Line)> Rows { get; } = [];
    public List<(char Sign, int Column, int Row, int Across, int Down)> Paint { get; } = [];
    public List<MapThing> Things { get; } = [];
    public List<MapSpot> Spots { get; } = [];
    public List<MapArea> Areas { get; } = [];
    public List<MapNight> Nights { get; } = [];

    /// <summary>Moves all rows below an "at".</summary>
    public Vector2 Shift { get; set; }

    public Vector2 Place(Vector2 point) => new(corner.X + point.X, corner.Y - point.Y);

    public Bounds Box(float left, float top, float right, float bottom) => new(Place(new(left, bottom)), Place(new(right, top)));

    public MapRoom Finish(bool isInFlower)
    {
        var ground = Signs();
        var shut = Shut(ground);
        var columns = ground.Length == 0 ? 0 : ground[0].Length;
        return new MapRoom(name, Box(0, 0, columns, ground.Length), new MapGround(ground, tables, isInFlower), shut, Things, Spots, Areas, Nights);
    }

    string[] Signs()
    {
        var width = Rows.Count == 0 ? 0 : Rows.Max(row => row.Signs.Length);
        foreach (var (signs, line) in Rows)
        {
            if (signs.Length != width) throw line.Fault($"this row of the ground has {signs.Length} signs, the longest {width}");
            foreach (var sign in signs)
                if (tables.Kind(sign) is null) throw line.Fault($"no ground has the sign '{sign}'; legend.tsv lists them");
        }
        if (Paint.Count == 0) return [.. Rows.Select(row => row.Signs)];
        width = Math.Max(width, Paint.Max(area => area.Column + area.Across));
        var grid = new char[Math.Max(Rows.Count, Paint.Max(area => area.Row + area.Down))][];
        for (var row = 0; row < grid.Length; row++)
            grid[row] = (row < Rows.Count ? Rows[row].Signs : "").PadRight(width, GroundRules.Open).ToCharArray();
        foreach (var (sign, column, row, across, down) in Paint)
            for (var y = Math.Max(0, row); y < row + down; y++)
                grid[y].AsSpan(Math.Max(0, column)..(column + across)).Fill(sign);
        return [.. grid.Select(row => new string(row))];
    }

    /// <summary>Boxes of ground nobody walks on: runs of tiles, joined downwards where they are equal.</summary>
    List<Bounds> Shut(string[] ground)
    {
        var boxes = new List<Bounds>();
        var open = new Dictionary<(int From, int To), int>();
        for (var row = 0; row <= ground.Length; row++)
        {
            var runs = row < ground.Length ? Runs(ground[row]) : [];
            foreach (var (run, top) in open)
                if (!runs.Contains(run)) boxes.Add(Box(run.From, top, run.To, row));
            open = runs.ToDictionary(run => run, run => open.GetValueOrDefault(run, row));
        }
        return boxes;
    }

    List<(int From, int To)> Runs(string signs)
    {
        var runs = new List<(int, int)>();
        for (var at = 0; at < signs.Length; at++)
        {
            var from = at;
            while (at < signs.Length && !tables.Kind(signs[at])!.Walkable)
                at++;
            if (at > from) runs.Add((from, at));
        }
        return runs;
    }
}
