namespace Zentoria.Interface.Localization;

public abstract class PlatformLanguageList<T> : StaticDataHolder<T[]> where T : PlatformLanguage
{
    public IReadOnlyList<T> GetLanguages() => [.. Value.Where(static x => x.IsEnabled)];
}
