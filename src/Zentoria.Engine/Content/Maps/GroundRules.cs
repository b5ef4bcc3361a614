namespace Zentoria.Engine.Content.Maps;

/// <summary>Which kinds of ground meet with an edge, and what it looks like.</summary>
static class GroundRules
{
    public const char Open = '_', Dark = '#', Mat = 't';

    public static bool IsVoid(char sign) => sign is Open or Dark;

    public static bool IsWall(char sign) => sign is 'W' or 'O';

    static bool IsWater(char sign) => sign is 'w' or 'c' or '~';

    /// <summary>The set of edges a ground wears towards another one.</summary>
    public static string? Edge(char ground, char other)
    {
        if (ground == other || IsVoid(ground) || IsVoid(other) || IsWall(ground) || IsWall(other)) return null;
        if (other is '*' or '%' && ground is not ('*' or '%')) return other == '*' ? "snow" : "cloud";
        if (ground == '~') return other is 'w' or 'c' ? "tide" : null;
        if (ground is 'w' or 'c')
        {
            if (IsWater(other) || other is 'H' or 'V' or 'x' or 'X') return null;
            return ground == 'c' ? "canal" : other == 'b' ? "surf" : "water";
        }
        if (ground is 'H' or 'V') return other is 'w' or 'c' ? "bridge" : null;
        if (other != '.') return null;
        return ground switch
        {
            'i' => "water",
            'e' or 'g' or 'G' or 'f' or 'F' or 'm' or 'y' or 'r' or 'R' or 'n' => "earth",
            'b' or 'd' => "sand",
            'p' or 'P' or 'o' or 'q' or 'Q' => "paving",
            _ => null,
        };
    }
}
