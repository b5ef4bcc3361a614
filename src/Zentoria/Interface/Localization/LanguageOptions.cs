using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Localization;

public sealed class LanguageOptions : AppWide<LanguageOptions>
{
    public readonly StringOption Language = new("GameLanguagePref", "");
    /// <summary>Follows the other two: chosen again in another journey, it would bring the language of the title there.</summary>
    public readonly StringOption SecondaryLanguage = new("SecondaryLanguagePref", "") { HasOwnKeeper = true };
    public readonly BoolOption UseSecondaryLanguage = new("useSecondaryLanguage", false);

    public bool IsUsingSecondaryLanguage => UseSecondaryLanguage.Value;

    /// <summary>Tells once, at the end of a frame in which either language changed. Every text can be read in the new one by then.</summary>
    public Observable<Unit> OnLanguageChanged =>
        Language.Property.Changes.Merge(SecondaryLanguage.Property.Changes).AsUnitObservable().EndOfFrame();
}
