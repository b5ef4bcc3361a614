using System.Globalization;

namespace Zentoria.Interface.Localization;

/// <summary>A language the game can show.</summary>
public sealed class Language : DataAsset
{
    [Authored] string _key = "";
    [Authored] string _displayName = "";
    [Authored] string _cultureName = "";
    [Authored] List<string> _iOSDefinedNames = [];
    [Authored] List<string> _relatedSystemLanguages = [];
    [Authored] bool _isEnabled = true;
    [Authored] bool _handledAsSecondaryLanguage = false;
    [Authored] bool _isBeta = false;

    public string Key => _key;
    public string DisplayName => _isBeta ? $"{_displayName} (Beta)" : _displayName;
    public string CultureName => _cultureName;
    /// <summary>How the language writes numbers and dates.</summary>
    public CultureInfo Culture => CultureInfo.GetCultureInfo(_cultureName);
    public IReadOnlyList<string> IOSNames => _iOSDefinedNames;
    public bool IsEnabled => _isEnabled;
    public bool IsBeta => _isBeta;

    /// <summary>Offered beside the main language only, never in its place.</summary>
    public bool HandledAsSecondaryLanguage => _handledAsSecondaryLanguage;

    /// <param name="systemLanguage">The two letters that stand for a language of all regions, such as <c>fr</c>.</param>
    public bool IsRelatedTo(string systemLanguage) => _relatedSystemLanguages.Contains(systemLanguage);
}

public sealed class LanguageList : DataAsset
{
    [Authored] List<Language> _languages = [];
    [Authored] Language _defaultLanguage = null!;

    public List<Language> Languages => _languages.FindAll(static x => x.IsEnabled);

    public Language DefaultLanguage => _defaultLanguage;

    public Language? GetLanguage(string? key, bool getDefaultIfNotFound) =>
        _languages.Find(x => x.IsEnabled && x.Key == key) ?? (getDefaultIfNotFound ? _defaultLanguage : null);
}

/// <summary>The main or the secondary language; none before the languages were chosen.</summary>
public sealed class LanguageVariable : ReactiveVariable<Language?>;
