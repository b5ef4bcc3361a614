using Zentoria.Dictionary.Display;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Names;

/// <summary>The table of the characters' names.</summary>
public sealed class NPCNameDictionaryData : CSVDictionaryData
{
    public const string WordHeaderKey = "Word";
    public const string FuriganaHeaderKey = "Furigana";
    public const string LatinHeaderKey = "Latin";

    [Authored] FuriganaSaveDataHolder? _furiganaSaveData = null;

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new NPCNameModel(key, GetStringContent(WordHeaderKey, cells),
            GetStringContent(FuriganaHeaderKey, cells)) { FuriganaSaveData = _furiganaSaveData, Spelling = GetStringContent(LatinHeaderKey, cells) };
    }
}
