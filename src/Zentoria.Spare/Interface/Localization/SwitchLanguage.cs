namespace Zentoria.Interface.Localization;

public sealed class SwitchLanguage : PlatformLanguage;
