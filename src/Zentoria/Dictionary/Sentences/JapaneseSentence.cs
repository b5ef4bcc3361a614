using System.Text.RegularExpressions;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Furigana;

namespace Zentoria.Dictionary.Sentences;

/// <summary>A sentence in blocks, most of which name a word: <c>海[うみ]~w:K00005~|です~v:K00001bv~*K00001*|。</c></summary>
public sealed partial class JapaneseSentence(string annotated)
{
    /// <summary>As the player reads it: readings above kanji, and each word a link.</summary>
    public string ToDisplayString() =>
        string.Concat(annotated.Split('|').Where(static x => x is not ['*', ..]).Select(static x => BlockParts().Replace(x, ToDisplayString)));

    static string ToDisplayString(Match block)
    {
        var text = FuriganaUtils.FormatAllFurigana(block.Groups["text"].Value, true);
        return block.Groups["link"] is { Success: true, Value: var id } ? text.Link(id) : text;
    }

    [GeneratedRegex(@"^\$?(?<text>[^~*{]*)(~(?<link>[^~]+)~)?(\*[^*]+\*)?(\{\d+\})?$")]
    private static partial Regex BlockParts();
}
