using System.Globalization;

namespace Zentoria.Dictionary.Sentences;

/// <summary>
/// Finds the marks inside a block: a sign, a key, a sign. All sentences are read when the first one is asked for, so this is done
/// by hand: patterns would take five times as long.
/// </summary>
static class BlockMarks
{
    const char link = '~', further = '*', piece = '{', pieceEnd = '}';
    const int tagLength = 2;

    /// <summary><c>~w:K00005~</c>: a tag for the dictionary, then the key of a word.</summary>
    public static (char Tag, string Key)? FindLink(string block) =>
        Find(block, 0, link, link) is { } mark ? (block[mark.Start + 1], block[(mark.Start + 1 + tagLength)..(mark.End - 1)]) : null;

    /// <summary><c>*K00005*</c>: words that the block counts for as well; null for none.</summary>
    public static string[]? FindFurtherKeys(string block)
    {
        List<string>? keys = null;
        for (var mark = Find(block, 0, further, further); mark is var (start, end); mark = Find(block, end, further, further))
            (keys ??= []).Add(block[(start + 1)..(end - 1)]);
        return keys?.ToArray();
    }

    /// <summary><c>{1}</c>: a piece of a word that stands in several places.</summary>
    public static bool HasPiece(string block) => Find(block, 0, piece, pieceEnd) is not null;

    public static string RemoveAll(string block)
    {
        block = Remove(Remove(Remove(block, piece, pieceEnd), further, further), link, link);
        return block.Replace("$", "").Replace("*", "").Replace("`", "");
    }

    static string Remove(string block, char opening, char closing)
    {
        for (var mark = Find(block, 0, opening, closing); mark is var (start, end); mark = Find(block, start, opening, closing))
            block = block.Remove(start, end - start);
        return block;
    }

    static (int Start, int End)? Find(string block, int from, char opening, char closing)
    {
        for (var start = block.IndexOf(opening, from); start >= 0; start = block.IndexOf(opening, start + 1))
        {
            var i = start + 1;
            if (opening == link)
            {
                if (i + 1 >= block.Length || !IsWordCharacter(block[i]) || block[i + 1] != ':') continue;
                i += tagLength;
            }
            while (i < block.Length && IsWordCharacter(block[i])) i++;
            if (i < block.Length && block[i] == closing) return (start, i + 1);
        }
        return null;
    }

    static bool IsWordCharacter(char c) => char.IsAsciiLetterOrDigit(c) || (!char.IsAscii(c) && char.IsLetter(c)) || char.GetUnicodeCategory(c) is
        UnicodeCategory.DecimalDigitNumber or UnicodeCategory.NonSpacingMark or UnicodeCategory.ConnectorPunctuation;
}
