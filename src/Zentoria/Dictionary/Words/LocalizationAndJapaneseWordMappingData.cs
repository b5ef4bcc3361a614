using Zentoria.Dictionary.Discoveries;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Words;

/// <param name="OverrideText">Shown in place of the word itself.</param>
public sealed record MappingData(string LocalizedKey, string JapaneseWordKey, Optional<GameText> OverrideText = default);

/// <summary>Texts that turn Japanese as soon as the player has met their word.</summary>
public sealed class LocalizationAndJapaneseWordMappingData : DataAsset
{
    [Authored] GameTextDictionaryVariable _localizationData = null!;
    [Authored] JapaneseWordDictionary _japaneseDictionary = null!;
    [Authored] WordsSavedDataHolder _wordsSaveData = null!;
    [Authored] MappingData[] _keys = [];

    readonly Dictionary<string, MappingData> dictionary = [];

    public IGameText? GetTextFromLocalizationKey(string? localizationKey) => FindWord(localizationKey) ?? _localizationData.GetText(localizationKey);

    /// <param name="formatter">For what is not Japanese yet.</param>
    public string? GetTitle(string localizationKey, TextFormatter? formatter)
    {
        var text = GetTextFromLocalizationKey(localizationKey)?.GetText();
        return text is null || formatter is null || FindWord(localizationKey) is not null ? text : formatter.ProcessString(text);
    }

    IGameText? FindWord(string? localizationKey)
    {
        if (localizationKey is null || !dictionary.TryGetValue(localizationKey, out var mapping) || !_wordsSaveData.IsDiscovered(mapping.JapaneseWordKey))
            return null;
        return mapping.OverrideText.TryGet(out var text) ? text : _japaneseDictionary.GetText(mapping.JapaneseWordKey);
    }

    protected override void OnLoaded()
    {
        foreach (var mapping in _keys) dictionary[mapping.LocalizedKey] = mapping;
    }
}
