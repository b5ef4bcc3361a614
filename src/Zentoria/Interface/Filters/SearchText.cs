using System.Text;

namespace Zentoria.Interface.Filters;

/// <summary>
/// What is typed in a hurry finds what is written with care: "soeur" finds "Sœur", "aujourd'hui" finds "aujourd’hui", and any blank the one before "!".
/// </summary>
public static class SearchText
{
    const char firstAccent = '\u0300', lastAccent = '\u036f', noBreakSpace = '\u00a0';

    public static string ForSearch(this string text)
    {
        text = text.ToLowerInvariant().Replace('’', '\'').Replace(noBreakSpace, ' ').Replace("œ", "oe");
        return text.Any(IsAccented)
            ? string.Concat(text.Normalize(NormalizationForm.FormD).Where(static x => x is < firstAccent or > lastAccent)).Normalize() : text;
    }

    /// <summary>What the player typed. Input methods add blanks, and broad or narrow letters.</summary>
    public static string TypedForSearch(this string typed) => typed.Normalize(NormalizationForm.FormKC).Trim().ForSearch();

    static bool IsAccented(char letter) => letter is >= 'à' and <= 'ÿ';
}
