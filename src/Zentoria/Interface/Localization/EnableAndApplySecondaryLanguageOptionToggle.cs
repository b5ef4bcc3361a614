using Zentoria.Interface.Toggles;

namespace Zentoria.Interface.Localization;

/// <summary>Switches between one secondary language and none.</summary>
public sealed class EnableAndApplySecondaryLanguageOptionToggle : ReactiveToggle
{
    [Authored] Language _secondaryLanguage = null!;

    static LanguageOptions Options => LanguageOptions.Instance;

    protected override ReadOnlyValue<bool> EnableProperty => Options.UseSecondaryLanguage.Property;

    protected override void SetEnabled(bool isEnabled)
    {
        Options.UseSecondaryLanguage.SetValue(isEnabled);
        if (isEnabled) Options.SecondaryLanguage.SetValue(_secondaryLanguage.Key);
    }
}
