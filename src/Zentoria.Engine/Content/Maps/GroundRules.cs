namespace Zentoria.Engine.Content.Maps;

/// <summary>
/// Which kinds of ground meet with an edge, and what it looks like. <c>legend.tsv</c> says what each wears towards grass; the signs named here
/// are those whose edge depends on what lies on the other side.
/// </summary>
static class GroundRules
{
    public const char Open = '_', Dark = '#', Mat = 't';

    const char grass = '.', beach = 'b', water = 'w', canal = 'c', tideland = '~', snow = '*', cloud = '%';

    public static bool IsVoid(char sign) => sign is Open or Dark;

    public static bool IsWall(char sign) => sign is 'W' or 'O';

    static bool IsDeep(char sign) => sign is water or canal;

    static bool IsBridge(char sign) => sign is 'H' or 'V';

    static bool IsRail(char sign) => sign is 'x' or 'X';

    /// <summary>The set of edges a ground wears towards another one.</summary>
    public static string? Edge(GroundKind kind, char other)
    {
        var ground = kind.Sign;
        if (ground == other || IsVoid(ground) || IsVoid(other) || IsWall(ground) || IsWall(other)) return null;
        if (other is snow or cloud && ground is not (snow or cloud)) return other == snow ? "snow" : "cloud";
        if (ground == tideland) return IsDeep(other) ? "tide" : null;
        if (IsDeep(ground))
        {
            if (IsDeep(other) || other == tideland || IsBridge(other) || IsRail(other)) return null;
            return ground == canal ? "canal" : other == beach ? "surf" : "water";
        }
        if (IsBridge(ground)) return IsDeep(other) ? "bridge" : null;
        return other == grass ? kind.Edge : null;
    }
}
