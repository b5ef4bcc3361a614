namespace Zentoria.Interface.Localization;

/// <summary>The name that a platform has for a language of the game.</summary>
public abstract class PlatformLanguage : DataAsset
{
    [Authored] Language _language = null!;
    [Authored] string _languageKey = "";

    public string Key => _languageKey;
    public Language GameLanguage => _language;
    public bool IsEnabled => _language.IsEnabled;
}

public abstract class PlatformLanguageList<T> : StaticDataHolder<T[]> where T : PlatformLanguage
{
    public IReadOnlyList<T> GetLanguages() => [.. Value.Where(static x => x.IsEnabled)];
}

public sealed class SteamLanguage : PlatformLanguage;

public sealed class SteamLanguageList : PlatformLanguageList<SteamLanguage>;

public sealed class SwitchLanguage : PlatformLanguage;

public sealed class SwitchLanguageList : PlatformLanguageList<SwitchLanguage>;
