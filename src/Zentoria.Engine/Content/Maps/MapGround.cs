namespace Zentoria.Engine.Content.Maps;

public enum GroundPart { Whole, Nw, Ne, Sw, Se, Top }

/// <summary>A ground drawing, or a part of one: a quarter, or the strip along its upper edge.</summary>
public readonly record struct GroundPiece(string Tile, GroundPart Part = GroundPart.Whole);

/// <summary>
/// The ground of a room, a sign for every tile. Columns count from the left, rows from the top. Variants, walls,
/// mats, frames and the edges between two grounds follow from the signs around a tile.
/// </summary>
public sealed class MapGround
{
    readonly string[] rows;
    readonly MapTables tables;
    readonly bool isInFlower;
    readonly Lazy<Dictionary<(int Column, int Row), string>> mats;

    internal MapGround(string[] rows, MapTables tables, bool isInFlower)
    {
        this.rows = rows;
        this.tables = tables;
        this.isInFlower = isInFlower;
        mats = new(() => GroundMats.Lay(this));
    }

    public int Columns => rows.Length == 0 ? 0 : rows[0].Length;
    public int Rows => rows.Length;

    /// <summary>The sign there; beyond the border the ground goes on as it is.</summary>
    public char Sign(int column, int row) => rows.Length == 0
        ? GroundRules.Open
        : rows[Math.Clamp(row, 0, Rows - 1)][Math.Clamp(column, 0, Columns - 1)];

    public GroundKind Kind(int column, int row) => tables.Kind(Sign(column, row))!;

    /// <summary>Adds what has to be drawn on one tile, lowest first.</summary>
    public void AddPieces(int column, int row, ICollection<GroundPiece> pieces)
    {
        var sign = Sign(column, row);
        if (sign == GroundRules.Open) return;
        if (sign == GroundRules.Dark)
            AddFrame(column, row, pieces);
        else
            pieces.Add(new GroundPiece(Tile(sign, column, row)));
        GroundEdges.Add(this, column, row, pieces);
        if (sign is GroundRules.Dark || GroundRules.IsWall(sign)) return;
        if (row > 0 && GroundRules.IsWall(Sign(column, row - 1))) pieces.Add(new GroundPiece("props/ground_wall_shade"));
        if (column > 0 && Sign(column - 1, row) == GroundRules.Dark) pieces.Add(new GroundPiece("props/ground_side_shade"));
    }

    string Tile(char sign, int column, int row)
    {
        if (GroundRules.IsWall(sign))
        {
            var wall = sign == 'W' ? "tiles/wall" : "tiles/wall_wood";
            if (row == 0 || Sign(column, row - 1) != sign) return wall + "_top";
            if (Sign(column, row + 1) != sign) return wall + "_base";
        }
        if (sign == GroundRules.Mat) return mats.Value.GetValueOrDefault((column, row), "tiles/tatami");
        var tiles = tables.Kind(sign)!.Tiles;
        var mixed = (column * 73856093L ^ row * 19349663L ^ (long)column * row * 83492791L) / 7;
        var tile = tiles[(int)(mixed % tiles.Count)];
        return isInFlower ? tile : tile.Replace("_flowers", "");
    }

    /// <summary>Around the open ground of a room the dark shows its rim.</summary>
    void AddFrame(int column, int row, ICollection<GroundPiece> pieces)
    {
        bool west = IsRoom(column + 1, row), east = IsRoom(column - 1, row), above = IsRoom(column, row - 1);
        var tile = (west, east) switch
        {
            (true, true) => "room_side_between",
            (true, false) => "room_side_w",
            (false, true) => "room_side_e",
            _ => above ? "room_side_s" : "room_dark",
        };
        pieces.Add(new GroundPiece("tiles/" + tile));
        if (above && west != east) pieces.Add(new GroundPiece("tiles/room_side_s", GroundPart.Top));
    }

    bool IsRoom(int column, int row) =>
        column >= 0 && column < Columns && row >= 0 && row < Rows && !GroundRules.IsVoid(Sign(column, row));
}
