using System.Globalization;

namespace Zentoria.Toolkit.Utilities;

public static class CharExtensions
{
    public static char ToLower(this char c) => char.ToLowerInvariant(c);

    public static bool IsVowel(this char c) => "aeiou".Contains(char.ToLower(c, CultureInfo.CurrentCulture));
}
