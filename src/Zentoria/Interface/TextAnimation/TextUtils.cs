namespace Zentoria.Interface.TextAnimation;

public static class TextUtils
{
    const string sprite = "<sprite", lineBreak = "<br>";

    /// <summary>
    /// The place of a character of marked-up text among those of the laid-out text: tags take none, pictures and line
    /// breaks one each. Without spaces it is the place among the characters that are drawn.
    /// </summary>
    public static int GetVisibleCharacterIndex(string text, int index, bool keepMinusOneIfNotFound, bool includeSpace)
    {
        var result = -1;
        var isInTag = false;
        for (var p = 0; p <= index; p++)
        {
            if (text[p] == '<')
            {
                isInTag = true;
                if (p + sprite.Length < index && StartsAt(text, p, sprite) || includeSpace && StartsAt(text, p, lineBreak)) result++;
            }
            else if (text[p] == '>') isInTag = false;
            else if (!isInTag && (includeSpace || !IsSpace(text[p]))) result++;
        }
        return result == -1 && !keepMinusOneIfNotFound ? 0 : result;
    }

    /// <summary>Counts the spaces of French and Japanese, too.</summary>
    static bool IsSpace(char c) => c != '\n' && char.IsWhiteSpace(c);

    static bool StartsAt(string text, int index, string tag) => text.AsSpan(index).StartsWith(tag, StringComparison.OrdinalIgnoreCase);
}
