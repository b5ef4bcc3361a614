using Zentoria.Toolkit.Tables;

namespace Zentoria.Interface.Localization;

/// <summary>A translated field of a table, with the column of each language.</summary>
public sealed record LocalizedHeader(string Key, IReadOnlyList<LocalizedValue> Values);

public sealed record LocalizedValue(Language Language, string Value);

/// <summary>A table with one column a language for each translated field. An empty cell falls back to the default language's.</summary>
public abstract class CSVLocalizedDictionaryData : CSVDictionaryData
{
    [Authored] LanguageList _languages = null!;
    [Authored] List<LocalizedHeader> _localizedHeaders = [];
    [Authored] LanguageVariable _currentLanguage = null!;

    readonly Dictionary<(string Header, Language Language), int> localizedHeaderIndexes = [];

    public Language? CurrentLanguage => _currentLanguage.Value;

    public LanguageVariable GetRelatedLanguageVariable() => _currentLanguage;

    public override void RefreshIndexesStep()
    {
        base.RefreshIndexesStep();
        RefreshLocalizedIndexes();
    }

    public void RefreshLocalizedIndexes()
    {
        localizedHeaderIndexes.Clear();
        foreach (var field in _localizedHeaders)
            foreach (var (language, title) in field.Values)
                if (Array.IndexOf(Header, title) is var index and >= 0) localizedHeaderIndexes[(field.Key, language)] = index;
    }

    public string GetLocalizedContent(string headerKey, string[] cells) =>
        cells[GetLocalizedHeaderIndex(headerKey, CurrentLanguage)] is { Length: > 0 } text ? text : cells[GetDefaultIndex(headerKey)];

    public int GetLocalizedHeaderIndex(string headerKey, Language? language) =>
        language is not null && localizedHeaderIndexes.TryGetValue((headerKey, language), out var index) ? index : GetDefaultIndex(headerKey);

    public Language? GetLanguageFromHeaderValue(string headerTitle) =>
        _localizedHeaders.SelectMany(static x => x.Values).FirstOrDefault(x => x.Value == headerTitle)?.Language;

    int GetDefaultIndex(string headerKey) => localizedHeaderIndexes[(headerKey, _languages.DefaultLanguage)];
}
