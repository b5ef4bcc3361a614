using System.Globalization;

namespace Zentoria.Engine.Content.Maps;

/// <summary>What a sign of the ground stands for.</summary>
public sealed record GroundKind(char Sign, string Name, IReadOnlyList<string> Tiles, bool Walkable, string Steps);

/// <summary>What of a drawing is in the way, measured from its foot point with y downwards.</summary>
sealed record SolidBox(MapFeetKind Kind, float X, float Y, float Wide, float Deep, float Hides, float Rise);

/// <summary>The two lists that all maps share: signs of the ground and the feet of things.</summary>
sealed class MapTables
{
    // Names that older rows of ground use for pieces which now come by themselves.
    static readonly (string Name, char Sign)[] Pieces =
    [
        ("wall_plaster", 'W'), ("wall_top", 'W'), ("wall_base", 'W'), ("wall_wood_top", 'O'), ("wall_wood_base", 'O'),
        ("room_dark", '#'), ("room_side_w", '#'), ("room_side_e", '#'), ("room_side_s", '#'), ("room_side_between", '#'),
        ("tatami_n", 't'), ("tatami_e", 't'), ("tatami_s", 't'), ("tatami_w", 't'),
    ];

    readonly Dictionary<char, GroundKind> kinds = [];
    readonly Dictionary<string, char> signs = [];
    readonly Dictionary<string, List<SolidBox>> solids = [];

    public MapTables(string folder)
    {
        foreach (var cells in Rows(Path.Combine(folder, "legend.tsv")))
        {
            var sign = cells[0][0];
            kinds[sign] = new GroundKind(sign, cells[1], [.. cells[2].Split(' ').Select(tile => "tiles/" + tile)], cells[3] == "yes", cells[4]);
            signs[cells[1]] = sign;
        }
        foreach (var (name, sign) in Pieces)
            signs[name] = sign;
        foreach (var cells in Rows(Path.Combine(folder, "solid.tsv")))
        {
            if (!solids.TryGetValue(cells[0], out var boxes)) solids[cells[0]] = boxes = [];
            if (Enum.TryParse<MapFeetKind>(cells[1], true, out var kind))
                boxes.Add(new SolidBox(kind, Number(cells, 2), Number(cells, 3), Number(cells, 4), Number(cells, 5), Number(cells, 6), Number(cells, 7)));
        }
    }

    public GroundKind? Kind(char sign) => kinds.GetValueOrDefault(sign);

    public bool TrySign(string tile, out char sign) => signs.TryGetValue(tile, out sign);

    public IReadOnlyList<SolidBox> Solids(string file) => solids.TryGetValue(file, out var boxes) ? boxes : [];

    static float Number(string[] cells, int column) =>
        column < cells.Length && cells[column] != "" ? float.Parse(cells[column], CultureInfo.InvariantCulture) : 0;

    static IEnumerable<string[]> Rows(string file) =>
        File.ReadLines(file).Skip(1).Where(line => line != "" && line[0] != ';').Select(line => line.Split('\t'));
}
