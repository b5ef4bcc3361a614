using System.Globalization;
using Zentoria.Dictionary.Display;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Sentences;

/// <summary>The table of example sentences.</summary>
public sealed class ExempleSentencesData : CSVLocalizedDictionaryData
{
    public const string SentenceKey = "sentence";
    public const string MeaningKey = "meaning";
    public const string UnlockKey = "unlock";
    public const string WordKey = "word";
    public const string PolitnessKey = "politness";
    public const string ContractedKey = "contracted";
    public const string CheckedKey = "checked";
    public const string ReplaceableKey = "replaceable";

    const string noMeaning = "(N/A)";

    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;
    [Authored] TextFormatter? _formatter = null;
    [Authored] PolitnessLevel _polite = null!, _casual = null!, _formal = null!, _rude = null!, _none = null!;

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        return new ExempleSentence
        {
            Key = key,
            DisplayOrder = GetDisplayOrder(key),
            BaseMeaning = GetMeaning(cells),
            AnnotatedSentence = GetStringContent(SentenceKey, cells),
            Unlock = GetStringContent(UnlockKey, cells),
            MainWordKey = GetStringContent(WordKey, cells),
            Politness = GetPolitness(cells),
            IsContracted = GetBoolContent(ContractedKey, cells),
            Replaceable = GetSet(ReplaceableKey, cells),
            WordsInOtherSense = GetSet(CheckedKey, cells),
            FuriganaSaveData = _furiganaSaveData,
        };
    }

    HashSet<string> GetSet(string column, string[] cells) => [.. GetStringContent(column, cells).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    public string GetMeaning(string[] splitContent)
    {
        var meaning = GetLocalizedContent(MeaningKey, splitContent);
        return (_formatter is null ? meaning : _formatter.ProcessString(meaning)).Replace(noMeaning, "");
    }

    public PolitnessLevel GetPolitness(string[] splitContent) => GetStringContent(PolitnessKey, splitContent) switch
    {
        "Polite" => _polite,
        "Casual" => _casual,
        "Formal" => _formal,
        "Rude" => _rude,
        _ => _none,
    };

    public static int GetDisplayOrder(string key) => int.Parse(key, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
