using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Names;

/// <summary>The table of the characters' names.</summary>
public sealed class NPCNameDictionaryData : CSVDictionaryData
{
    public const string WordHeaderKey = "Word";
    public const string FuriganaHeaderKey = "Furigana";

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new NPCNameModel(key, GetStringContent(WordHeaderKey, cells), GetStringContent(FuriganaHeaderKey, cells));
    }
}
