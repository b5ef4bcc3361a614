/*
 * Builds rich-text markup around strings and strips it again by pattern. The methods hold no state
 * and hand back their result, so calls can be chained, the last one giving the outermost tag.
 * Arguments go into the tags as they are, without escaping. ReplaceStyles alone walks the text tag
 * by tag, through a new StyleExpansion for each call.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts;

/// <summary>
/// SetAlignment writes these names into the tag in lower case, so renaming a member changes the
/// markup.
/// </summary>
public enum TextAlignment { Left = 0, Center = 1, Right = 2, Justified = 3, Flush = 4 }

/// <summary>Wraps texts in markup and takes markup out again.</summary>
public static partial class StringExtensions
{
    public static string Bold(this string s) => $"<b>{s}</b>";

    /// <summary>Makes the first letter a capital. Leaves markup at the beginning alone.</summary>
    public static string Capitalised(this string s) => s.Length == 0 ? s : char.ToUpperInvariant(s[0]) + s[1..];

    public static string Italic(this string s) => $"<i>{s}</i>";

    public static string VOffset(this string s, float em) => $"<voffset={Number(em)}em>{s}</voffset>";

    /// <param name="fraction">1 leaves the text as large as its surroundings.</param>
    public static string Size(this string s, float fraction) => $"<size={(int)(fraction * 100)}%>{s}</size>";

    /// <summary>
    /// The tag stands alone and needs no closing one; the flag only decides on which side of the
    /// text it goes.
    /// </summary>
    public static string Space(this string s, float em, bool before) => before ? $"<space={Number(em)}em>{s}" : $"{s}<space={Number(em)}em>";

    /// <summary>Keeps the text on one line; the tiny space behind it lets the line end there.</summary>
    public static string NonBreaking(this string s) => $"<nobr>{s}</nobr><size=0%> </size>";

    /// <summary>Changes the opacity from here to its next change: the tag is not closed.</summary>
    public static string Alpha(this string s, float alpha) => $"<alpha=#{ConvertAlphaToHexidecimal(alpha)}>{s}";

    /// <summary>
    /// The cast cuts the fraction off and does not clamp, so alpha has to lie between 0 and 1: 0.5
    /// gives 127.5, then 127, then 7F.
    /// </summary>
    public static string ConvertAlphaToHexidecimal(float alpha) => ((byte)(alpha * 255)).ToString("X2", CultureInfo.InvariantCulture);

    public static string Color(this string s, SKColor color) => $"<color=#{ToHtml(color)}>{s}</color>";

    public static string Link(this string s, string id) => $"<link={id}>{s}</link>";

    /// <summary>
    /// Group 1 holds the words between the tags, so they stay while the tags go.
    /// </summary>
    public static string RemoveAllLinks(this string s) => WholeLink().Replace(s, "$1");

    /// <summary>
    /// Gives every link the same id and leaves words and closing tags alone. The replacement is a
    /// function because a dollar sign in the id would have a meaning of its own in a replacement
    /// string.
    /// </summary>
    public static string ReplaceLinkId(this string s, string id) => LinkTag().Replace(s, _ => $"<link={id}>");

    public static string WithStyle(this string s, string style) => $"<style={style}>{s}</style>";

    /// <summary>
    /// The member's name is the style's name, so the two must be spelled alike.
    /// </summary>
    public static string WithStyle(this string s, Enum style) => s.WithStyle(style.ToString());

    public static string RemoveStyle(this string s, string style) => Regex.Replace(s, $"<style={style}>(.*?)</style>", "$1");

    public static string RemoveStyle(this string s, Enum style) => s.RemoveStyle(style.ToString());

    public static string RemoveAllColors(this string s) => WholeColor().Replace(s, "$1");

    public static string RemoveAllStyles(this string s) => WholeStyle().Replace(s, "$1");

    /// <summary>
    /// Counts br tags in upper or lower case, not line feed characters. Three lines parted by two
    /// tags give 2, and null gives 0.
    /// </summary>
    public static int GetNewLineNumber(this string? s) => s is null ? 0 : LineBreak().Count(s);

    public static string AppendSprite(this string text, string sprite, SKColor color) => text + SpriteUtils.GetSprite(sprite, color);

    public static string SetAlignment(this string text, TextAlignment alignment) =>
        $"<align=\"{alignment.ToString().ToLowerInvariant()}\">{text}</align>";

    public static string Center(this string text) => text.SetAlignment(TextAlignment.Center);

    public static string Left(this string text) => text.SetAlignment(TextAlignment.Left);

    /// <summary>The text with every style tag written out as the markup it stands for; unknown styles go.</summary>
    public static string ReplaceStyles(this string s, TextStyleSheet? styleSheet = null) =>
        new StyleExpansion(styleSheet ?? TextStyleSheet.OnPaper).Run(s);

    /// <summary>
    /// Two hex digits for each channel, with opacity left out: red 255, green 128, blue 0 gives
    /// FF8000.
    /// </summary>
    internal static string ToHtml(SKColor color) => $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

    /// <summary>
    /// The invariant culture keeps the decimal point, where some languages would write a comma into
    /// the tag.
    /// </summary>
    static string Number(float number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The lazy groups stop at the nearest closing tag, so two links in a row are matched apart.
    /// The dot does not match a line feed.
    /// </summary>
    [GeneratedRegex("<link=.*?>(.*?)</link>")]
    private static partial Regex WholeLink();

    [GeneratedRegex("<link=(.+?)>")]
    private static partial Regex LinkTag();

    [GeneratedRegex("<color=.*?>(.*?)</color>")]
    private static partial Regex WholeColor();

    [GeneratedRegex("<style=.*?>(.*?)</style>")]
    private static partial Regex WholeStyle();

    [GeneratedRegex("<br>", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex LineBreak();
}

public static class SpriteUtils
{
    public static string GetSprite(string name) => $"<sprite name=\"{name}\">";

    public static string GetSprite(string name, SKColor color) => $"<sprite name=\"{name}\" color=#{StringExtensions.ToHtml(color)}>";
}
