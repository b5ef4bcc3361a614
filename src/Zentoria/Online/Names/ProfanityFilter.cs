using System.Text.RegularExpressions;

namespace Zentoria.Online.Names;

/// <summary>Lists of words, one a line, that nobody should read as somebody's name.</summary>
public sealed class ProfanityFilterSources : DataAsset
{
    /// <summary>Files in the folder of the content.</summary>
    [Authored] string[] _sources = [];

    public IEnumerable<string> GetSources() => _sources.Select(static x => File.ReadAllText(Path.Combine(ContentLibrary.Current.Folder, x)));
}

/// <summary>Puts stars in the place of listed words, also inside others and in their usual disguises.</summary>
public sealed class ProfanityFilter(ProfanityFilterSources sources)
{
    readonly string[] badWords =
        [.. sources.GetSources().SelectMany(static x => x.Split('\r', '\n')).Select(static x => x.Trim()).Where(static x => x != "").Distinct()];

    public string Filter(string text) => badWords.Aggregate(text, static (text, word) =>
        Regex.Replace(text, string.Concat(word.Select(ToPattern)), static x => new string('*', x.Length),
            RegexOptions.IgnoreCase | RegexOptions.CultureInvariant));

    /// <summary>Everything that is written for a letter.</summary>
    static string ToPattern(char letter) => letter switch
    {
        'a' => "[a@]",
        'b' => "[bl3i]",
        'c' or 'k' => @"[ck\(]",
        'e' => "[e3]",
        'f' => "(?:f|ph)",
        'g' => "[g6]",
        'i' => "[il!1]",
        'l' => "[l1!i]",
        'o' => "[o0]",
        'q' => "[q9]",
        's' => "[s$5]",
        't' => "[t7]",
        'u' or 'v' => "[uv]",
        'w' => "[wv]",
        'z' => "[z2]",
        _ => Regex.Escape(letter.ToString())
    };
}
