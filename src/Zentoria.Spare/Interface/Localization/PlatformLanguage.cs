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
