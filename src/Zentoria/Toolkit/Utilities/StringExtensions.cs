using System.Text.RegularExpressions;
using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Utilities;

public static partial class StringExtensions
{
    public static bool IsNullOrEmpty(this string? str) => string.IsNullOrEmpty(str);

    /// <summary>The pairs apply in order, each to the result of the one before.</summary>
    public static string? Replace(this string? str, IEnumerable<(string? Old, string? New)> pairs)
    {
        if (string.IsNullOrEmpty(str)) return str;
        foreach (var (old, replacement) in pairs)
            if (!string.IsNullOrEmpty(old)) str = str.Replace(old, replacement);
        return str;
    }

    public static bool ContainsAtLeastOneSpecialCharacter(this string? input) => !string.IsNullOrEmpty(input) && SpecialCharacter().IsMatch(input);

    public static bool IsEmailAddress(this string? email) => !string.IsNullOrEmpty(email) && EmailAddress().IsMatch(email);

    public static string? RemoveAllWhiteSpace(this string? input) =>
        string.IsNullOrEmpty(input) ? input : string.Concat(input.Where(static x => !char.IsWhiteSpace(x)));

    public static string RemoveZeroWidthSpace(this string str) => str.Replace("\u200B", "");

    public static string AppendSpace(this string str) => str + " ";

    public static string WithoutBBCode(this string str) => Tag().Replace(str, "");

    public static string WithoutTextInBrakets(this string str, string tag) => Regex.Replace(str, $@"\[{tag}\].+?\[\/{tag}\]", "");

    public static string WithoutBrakets(this string str, string tag) => Regex.Replace(str, $@"\[{tag}\]|\[\/{tag}\]", "");

    public static string BetweenBrakets(this string str, string tag) => $"[{tag}]{str}[/{tag}]";

    public static string ToEscapeURL(this string url) => Uri.EscapeDataString(url);

    public static string Shuffle(this string input)
    {
        var random = App.Current.Services.Get<RandomSources>().NewGenerator();
        return string.Concat(input.Select(x => (Character: x, Key: random.Next())).OrderBy(static x => x.Key).Select(static x => x.Character));
    }

    [GeneratedRegex(@"[^a-zA-Z0-9\s]")]
    private static partial Regex SpecialCharacter();

    [GeneratedRegex(@"^[^\s@]+@[^\s@]+\.[^\s@]+$")]
    private static partial Regex EmailAddress();

    [GeneratedRegex("<[^>]*>")]
    internal static partial Regex Tag();
}
