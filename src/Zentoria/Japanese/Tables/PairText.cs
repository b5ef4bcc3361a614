namespace Zentoria.Japanese.Tables;

/// <summary>Tables written as pairs of words between blanks, so that a person can read and check them.</summary>
static class PairText
{
    /// <summary>Stands for an empty text.</summary>
    const string nothing = "-";

    public static IEnumerable<(string Key, string Value)> Parse(string text)
    {
        var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i += 2) yield return (words[i], words[i + 1] == nothing ? "" : words[i + 1]);
    }

    public static Dictionary<string, string> ToDictionary(string text) => Parse(text).ToDictionary();
}
