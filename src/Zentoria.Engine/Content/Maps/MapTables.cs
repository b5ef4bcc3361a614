namespace Zentoria.Engine.Content.Maps;

/// <summary>What a sign of the ground stands for.</summary>
/// <param name="Edge">The set of edges it wears towards grass, or none.</param>
public sealed record GroundKind(char Sign, string Name, IReadOnlyList<string> Tiles, bool Walkable, string Steps, string? Edge);

/// <summary>What of a drawing is in the way, measured from its foot point with y downwards.</summary>
sealed record SolidBox(MapFeetKind Kind, float X, float Y, float Wide, float Deep, float Hides, float Rise);

/// <summary>The two lists that all maps share: signs of the ground and what there is to know about drawings.</summary>
sealed class MapTables
{
    const string free = "free";

    readonly Dictionary<char, GroundKind> kinds = [];
    readonly Dictionary<string, char> signs = [];
    readonly Dictionary<string, List<SolidBox>> solids = [];
    readonly Dictionary<string, MapTrait> traits = [];

    public MapTables(string folder)
    {
        ReadLegend(TextTable.Load(Path.Combine(folder, "legend.tsv"), "sign"));
        ReadDrawings(TextTable.Load(Path.Combine(folder, "solid.tsv"), "file"));
    }

    public IReadOnlyCollection<GroundKind> Kinds => kinds.Values;

    public IReadOnlyCollection<string> Drawings => solids.Keys;

    public GroundKind? Kind(char sign) => kinds.GetValueOrDefault(sign);

    public bool TrySign(string tile, out char sign) => signs.TryGetValue(tile, out sign);

    public IReadOnlyList<SolidBox> Solids(string file) => solids.TryGetValue(file, out var boxes) ? boxes : [];

    public MapTrait Trait(string file) => traits.GetValueOrDefault(file);

    void ReadLegend(TextTable table)
    {
        for (var row = 0; row < table.Keys.Count; row++)
        {
            var (sign, name, edge) = (table.Keys[row][0], table.Cell(row, "kind"), table.Cell(row, "edge"));
            string[] tiles = [.. table.Cell(row, "tiles").Split(' ').Select(static x => "tiles/" + x)];
            kinds[sign] = new GroundKind(sign, name, tiles, table.IsYes(row, "feet"), table.Cell(row, "steps"), edge == "-" ? null : edge);
            signs[name] = sign;
        }
    }

    void ReadDrawings(TextTable table)
    {
        for (var row = 0; row < table.Keys.Count; row++)
        {
            var file = table.Keys[row];
            if (!solids.TryGetValue(file, out var boxes)) solids[file] = boxes = [];
            var isFree = table.Cell(row, "kind") == free;
            var box = new SolidBox(isFree ? default : table.Word<MapFeetKind>(row, "kind"),
                Number("x"), Number("y"), Number("wide"), Number("deep"), Number("hides"), Number("rise"));
            if (!isFree) boxes.Add(box);
            if (table.CellOrNone(row, "trait") is { Length: > 0 }) traits[file] = table.Word<MapTrait>(row, "trait");

            float Number(string column) => table.Number(row, column);
        }
    }
}
