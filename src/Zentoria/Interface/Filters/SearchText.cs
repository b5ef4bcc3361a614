using System.Text;

namespace Zentoria.Interface.Filters;

/// <summary>
/// What is typed in a hurry finds what is written with care: "soeur" finds "Sœur", "aujourd'hui" finds "aujourd’hui", and any blank the one before "!".
/// </summary>
public static class SearchText
{
    const char firstAccent = '\u0300', lastAccent = '\u036f', noBreakSpace = '\u00a0';
    const string infinitive = "to ";

    /// <summary>Stand behind one of several meanings: "house, home", "hot (weather)", "Thank you!".</summary>
    static readonly char[] meaningEnds = [',', ';', '(', '[', '!', '?'];

    public static string ForSearch(this string text)
    {
        text = text.ToLowerInvariant().Replace('’', '\'').Replace(noBreakSpace, ' ').Replace("œ", "oe").Replace("…", "...");
        return text.Any(IsAccented)
            ? string.Concat(text.Normalize(NormalizationForm.FormD).Where(static x => x is < firstAccent or > lastAccent)).Normalize() : text;
    }

    /// <summary>What the player typed. Input methods add blanks, and broad or narrow letters.</summary>
    public static string TypedForSearch(this string typed) => typed.Normalize(NormalizationForm.FormKC).Trim().ForSearch();

    /// <summary>Whoever looks for "eat" means "to eat".</summary>
    public static string WithoutInfinitive(this string meaning) =>
        meaning.StartsWith(infinitive, StringComparison.Ordinal) ? meaning[infinitive.Length..] : meaning;

    /// <summary>私 is "I, me": neither stands behind all that begins like it.</summary>
    public static bool HasMeaning(this string meanings, string search) =>
        meanings.ForSearch().Split(meaningEnds, StringSplitOptions.TrimEntries).Any(x => x.WithoutInfinitive() == search.WithoutInfinitive());

    static bool IsAccented(char letter) => letter is >= 'à' and <= 'ÿ';
}
