using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Grammar;

/// <summary>What stands in the player's language for an element of a pattern, such as <c>[noun]</c>.</summary>
public sealed class GrammarFormationElementLocalizationData : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _text = new();

    public string Key => _key;
    public GameText GameText => _text;

    public string Format(string originalString) => originalString.Replace($"[{_key}]", _text);
}

public sealed class GrammarFormationLocalizer : StaticDataHolder<GrammarFormationElementLocalizationData[]>
{
    [Authored] string _wordElementKey = "word";

    /// <summary>A line for each pattern; several are numbered from one.</summary>
    public IEnumerable<string> FormatAll(GrammarFormation[] formations, DictionaryEntry entry)
    {
        var patterns = formations.Select(x => Format(x.Formation, entry));
        return formations.Length == 1 ? patterns : patterns.Select(static (x, i) => $"{i + 1}. {x}");
    }

    public string Format(string formationStr, DictionaryEntry entry) =>
        Value.Aggregate(formationStr.Replace($"[{_wordElementKey}]", entry.Word.Word), static (text, element) => element.Format(text));
}
