namespace Zentoria.Engine.Content.Maps;

/// <summary>
/// Lays the edges of one tile. Each quarter is looked at by itself: with both its sides foreign it wears the corner,
/// with one that side, with only the diagonal the inner corner.
/// </summary>
static class GroundEdges
{
    static readonly (int X, int Y, GroundPart Part, string Side, string End, string Corner)[] Quarters =
    [
        (-1, -1, GroundPart.Nw, "w", "n", "nw"), (1, -1, GroundPart.Ne, "e", "n", "ne"),
        (-1, 1, GroundPart.Sw, "w", "s", "sw"), (1, 1, GroundPart.Se, "e", "s", "se"),
    ];

    public static void Add(MapGround ground, int column, int row, ICollection<GroundPiece> pieces)
    {
        var kind = ground.Kind(column, row);
        if (IsAlone(ground, column, row, kind.Sign)) return;
        foreach (var (x, y, part, side, end, corner) in Quarters)
        {
            var vertical = GroundRules.Edge(kind, ground.Sign(column, row + y));
            var horizontal = GroundRules.Edge(kind, ground.Sign(column + x, row));
            var diagonal = GroundRules.Edge(kind, ground.Sign(column + x, row + y));
            if (vertical is not null && vertical == horizontal)
                Add(vertical, corner);
            else
            {
                if (vertical is not null) Add(vertical, end);
                if (horizontal is not null) Add(horizontal, side);
                if (diagonal is not null && vertical is null && horizontal is null) Add(diagonal, "inner_" + corner);
            }

            void Add(string set, string piece) => pieces.Add(new GroundPiece($"tiles/{set}_{piece}", part));
        }
    }

    static bool IsAlone(MapGround ground, int column, int row, char sign)
    {
        for (var y = -1; y <= 1; y++)
            for (var x = -1; x <= 1; x++)
                if (ground.Sign(column + x, row + y) != sign) return false;
        return true;
    }
}
