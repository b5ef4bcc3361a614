using System.Globalization;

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
        foreach (var cells in Rows(Path.Combine(folder, "legend.tsv")))
        {
            var sign = cells[0][0];
            kinds[sign] = new GroundKind(
                sign, cells[1], [.. cells[2].Split(' ').Select(tile => "tiles/" + tile)], cells[3] == "yes", cells[4], cells[5] == "-" ? null : cells[5]);
            signs[cells[1]] = sign;
        }
        foreach (var cells in Rows(Path.Combine(folder, "solid.tsv")))
        {
            if (!solids.TryGetValue(cells[0], out var boxes)) solids[cells[0]] = boxes = [];
            if (cells[1] != free)
                boxes.Add(new SolidBox(Word<MapFeetKind>(cells, 1),
                    Number(cells, 2), Number(cells, 3), Number(cells, 4), Number(cells, 5), Number(cells, 6), Number(cells, 7)));
            if (cells.Length > 8) traits[cells[0]] = Word<MapTrait>(cells, 8);
        }
    }

    public IReadOnlyCollection<GroundKind> Kinds => kinds.Values;

    public GroundKind? Kind(char sign) => kinds.GetValueOrDefault(sign);

    public bool TrySign(string tile, out char sign) => signs.TryGetValue(tile, out sign);

    public IReadOnlyList<SolidBox> Solids(string file) => solids.TryGetValue(file, out var boxes) ? boxes : [];

    public MapTrait Trait(string file) => traits.GetValueOrDefault(file);

    static float Number(string[] cells, int column) =>
        column < cells.Length && cells[column] != "" ? float.Parse(cells[column], CultureInfo.InvariantCulture) : 0;

    static T Word<T>(string[] cells, int column) where T : struct, Enum => TableWord.Read<T>(cells[column], "content/maps/solid.tsv", cells[0]);

    static IEnumerable<string[]> Rows(string file) =>
        File.ReadLines(file).Skip(1).Where(line => line != "" && line[0] != ';').Select(line => line.Split('\t'));
}
