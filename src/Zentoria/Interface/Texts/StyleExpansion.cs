using System.Text;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts;

/// <summary>Writes style tags out as their markup, so that whoever counts characters sees what is drawn.</summary>
sealed class StyleExpansion(TextStyleSheet sheet)
{
    const string opening = "<style=", closing = "</style>";

    readonly Stack<StyleDefinition?> open = [];
    readonly StringBuilder result = new();

    /// <summary>Expands a text. A tag that is never closed is dropped, as far as the next one.</summary>
    public string Run(string s)
    {
        for (var at = 0; at < s.Length;)
        {
            if (s[at] != '<')
            {
                result.Append(s[at++]);
                continue;
            }
            var end = s.AsSpan(at + 1).IndexOfAny('<', '>');
            if (end < 0) break;
            end += at + 1;
            if (s[end] == '>') Write(s.AsSpan(at, ++end - at));
            at = end;
        }
        return result.ToString();
    }

    void Write(ReadOnlySpan<char> tag)
    {
        if (tag.StartsWith(opening))
        {
            var style = sheet.Find(tag[opening.Length..^1].ToString());
            open.Push(style);
            result.Append(style?.Opening);
        }
        else if (tag.SequenceEqual(closing)) result.Append(open.TryPop(out var style) ? style?.Closing : null);
        else result.Append(tag);
    }
}
