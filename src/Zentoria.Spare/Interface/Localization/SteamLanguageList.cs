namespace Zentoria.Interface.Localization;

public sealed class SteamLanguageList : PlatformLanguageList<SteamLanguage>;
