namespace Zentoria.Engine.Content.Maps;

/// <summary>Which kinds of ground meet with an edge, and what it looks like.</summary>
static class GroundRules
{
    public const char Open = '_', Dark = '#', Mat = 't';

    const char grass = '.';

    public static bool IsVoid(char sign) => sign is Open or Dark;

    public static bool IsWall(char sign) => sign is 'W' or 'O';

    static bool IsWater(char sign) => sign is 'w' or 'c' or '~';

    /// <summary>The set of edges a ground wears towards another one.</summary>
    public static string? Edge(GroundKind kind, char other)
    {
        var ground = kind.Sign;
        if (ground == other || IsVoid(ground) || IsVoid(other) || IsWall(ground) || IsWall(other)) return null;
        if (other is '*' or '%' && ground is not ('*' or '%')) return other == '*' ? "snow" : "cloud";
        if (ground == '~') return other is 'w' or 'c' ? "tide" : null;
        if (ground is 'w' or 'c')
        {
            if (IsWater(other) || other is 'H' or 'V' or 'x' or 'X') return null;
            return ground == 'c' ? "canal" : other == 'b' ? "surf" : "water";
        }
        if (ground is 'H' or 'V') return other is 'w' or 'c' ? "bridge" : null;
        return other == grass ? kind.Edge : null;
    }
}
