using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Grammar;

/// <summary>A pattern that shows where a grammar word stands: <c>[noun] は [noun] [word]</c>.</summary>
/// <param name="OtherWordKeys">Words that the pattern mentions, too.</param>
public sealed record GrammarFormation(string Formation, string WordKey, string[] OtherWordKeys);

/// <summary>The table of the patterns.</summary>
public sealed class GrammarFormationData : CSVDictionaryData
{
    public const string FormationHeaderKey = "Formation";
    public const string WordHeaderKey = "Word";
    public const string OtherKeysHeaderKey = "OtherKeys";
    public const char OtherKeysSeparator = ',';

    const string none = "0";

    protected override object GenerateDictionaryEntry(string key, string content)
    {
        var cells = SplitContent(content);
        return new GrammarFormation(GetStringContent(FormationHeaderKey, cells), GetStringContent(WordHeaderKey, cells), GetOtherKeys(cells));
    }

    string[] GetOtherKeys(string[] splitContent) =>
        [.. GetStringContent(OtherKeysHeaderKey, splitContent).Split(OtherKeysSeparator, StringSplitOptions.TrimEntries)
            .Where(static x => x is not ("" or none))];
}

public sealed class GrammarFormationDictionary : DictionaryDataVariable
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;

    ILookup<string, GrammarFormation>? formationsMapper;

    /// <summary>Those in which the player knows every word, or is about to.</summary>
    public GrammarFormation[]? GetUnlockedFormations(DictionaryEntry? entry)
    {
        formationsMapper ??= GetValues<GrammarFormation>().ToLookup(static x => x.WordKey);
        if (entry is null || !formationsMapper.Contains(entry.Key)) return null;
        return [.. formationsMapper[entry.Key].Where(x => IsFormationElligible(entry, x.OtherWordKeys))];
    }

    bool IsFormationElligible(DictionaryEntry mainEntry, string[] otherKeys) => Array.TrueForAll(otherKeys, x => IsWordKeyElligible(mainEntry, x));

    bool IsWordKeyElligible(DictionaryEntry mainEntry, string wordKey) =>
        _wordSavedData.IsDiscovered(wordKey)
            || (_wordDictionary.Get(wordKey) is { } other && (other.Prefecture, other.Group) == (mainEntry.Prefecture, mainEntry.Group));
}
