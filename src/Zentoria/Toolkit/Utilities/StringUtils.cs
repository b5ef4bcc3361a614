using System.Globalization;
using System.Text.RegularExpressions;

namespace Zentoria.Toolkit.Utilities;

public static partial class StringUtils
{
    /// <summary>Writes the numbers of a text as the player's country does; those inside markup tags stay when asked.</summary>
    public static string FormatNumbersToCurrentCulture(string str, bool dontReplaceInBalises)
    {
        var tags = dontReplaceInBalises ? StringExtensions.Tag().Matches(str).Select(static x => (Start: x.Index, End: x.Index + x.Length)).ToList() : [];
        return Number().Replace(str, match =>
        {
            if (tags.Exists(x => x.Start <= match.Index && match.Index + match.Length <= x.End)) return match.Value;
            if (!double.TryParse(match.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return match.Value;
            return number % 1 == 0 ? number.ToCultureString() : number.ToString("N2", CultureInfo.CurrentCulture);
        });
    }

    /// <summary>The least number of characters to add, remove or change that turns one text into the other.</summary>
    public static int GetStringDifferenceIndex(string? a, string? b)
    {
        if (string.IsNullOrEmpty(a)) return b?.Length ?? 0;
        if (string.IsNullOrEmpty(b)) return a.Length;
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var changed = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }

    /// <summary>The characters of a text, those beyond the basic plane in one piece.</summary>
    public static IEnumerable<string> SplitUnicodeScalars(string s)
    {
        for (var i = 0; i < s.Length; i++)
        {
            var pair = char.IsHighSurrogate(s[i]) && i + 1 < s.Length && char.IsLowSurrogate(s[i + 1]);
            yield return pair ? s.Substring(i++, 2) : s[i].ToString();
        }
    }

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();
}

public static class NumberExtensions
{
    public static string ToCultureString(this int number) => number.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>Without decimals, halves rounded away from zero.</summary>
    public static string ToCultureString(this double number) =>
        Math.Round(number, MidpointRounding.AwayFromZero).ToString("N0", CultureInfo.CurrentCulture);
}
