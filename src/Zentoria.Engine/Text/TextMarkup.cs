using System.Text;

namespace Zentoria.Engine.Text;

/// <summary>Markup as plain strings.</summary>
public static class TextMarkup
{
    /// <summary>Makes typed text safe to stand inside markup: its angle brackets become wide ones, which begin no tag.</summary>
    public static string Escape(string typed) => typed.Replace('<', '＜');

    /// <summary>It would stand in the text.</summary>
    public static bool HasUnreadableTag(string fragment)
    {
        var parsed = new ParsedText();
        new MarkupParser(parsed).Parse(fragment, hasTags: true, styles: null);
        return parsed.Pieces.Exists(static x => x is { Kind: PieceKind.Character, Value: '<' or '>' });
    }

    /// <summary>The tags that end those of a fragment, last one first.</summary>
    public static string Closing(string opening)
    {
        var closing = new StringBuilder();
        for (var at = opening.IndexOf('<'); at >= 0; at = opening.IndexOf('<', at + 1))
        {
            var end = opening.IndexOf('>', at);
            if (end < 0) break;
            var tag = new Tag(opening.AsSpan(at + 1, end - at - 1));
            if (!tag.IsClosing && MarkupParser.HasClosing(tag.Name)) closing.Insert(0, $"</{tag.Name}>");
        }
        return closing.ToString();
    }
}
