namespace Zentoria.Interface.Localization;

public sealed class SteamLanguage : PlatformLanguage;
