namespace Zentoria.Interface.Localization;

public sealed class SwitchLanguageList : PlatformLanguageList<SwitchLanguage>;
