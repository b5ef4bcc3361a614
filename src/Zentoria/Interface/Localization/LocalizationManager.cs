using System.Globalization;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Localization;

/// <summary>Chooses the languages when the game starts and has every text follow them.</summary>
public sealed class LocalizationManager : Singleton<LocalizationManager>
{
    [Authored] GameTextDictionaryVariable _dictionary = null!;
    [Authored] LanguageList _languages = null!;
    [Authored] List<GameTextDictionaryVariable> _otherDictionariesToRefresh = [];
    [Authored] LanguageVariable _currentLanguage = null!;
    [Authored] Optional<LanguageVariable?> _currentSecondaryLanguage = default;

    readonly LanguageOptions options = LanguageOptions.Instance;

    public bool IsSupportingSecondaryLanguage => _currentSecondaryLanguage is { Enabled: true, Value: not null };

    public IGameText? GetText(string key) => _dictionary.GetText(key);

    protected override bool Register()
    {
        if (!base.Register()) return false;
        var main = GetSavedLanguage(options.Language) ?? SetDefaultLanguage();
        if (IsSupportingSecondaryLanguage && GetSavedLanguage(options.SecondaryLanguage) is null) SetDefaultSecondaryLanguage(main);

        options.Language.Property.Subscribe(_ => RefreshCurrentLanguage()).AddTo(this);
        if (IsSupportingSecondaryLanguage)
        {
            options.UseSecondaryLanguage.Property.Changes.Subscribe(ChooseSecondaryLanguage).AddTo(this);
            options.SecondaryLanguage.Property.Subscribe(_ => RefreshCurrentSecondaryLanguage()).AddTo(this);
        }
        InitDictionaryRefresh();
        return true;
    }

    Language? GetSavedLanguage(StringOption option) => _languages.GetLanguage(option.Value, false);

    Language SetDefaultLanguage()
    {
        var language = FindLanguageOfSystem(asSecondary: false) ?? _languages.DefaultLanguage;
        options.Language.Assume(language.Key);
        return language;
    }

    void SetDefaultSecondaryLanguage(Language mainLanguage)
    {
        var language = FindLanguageOfSystem(asSecondary: true);
        options.SecondaryLanguage.Assume((language ?? mainLanguage).Key);
        options.UseSecondaryLanguage.Assume(language is not null);
    }

    Language? FindLanguageOfSystem(bool asSecondary)
    {
        var system = App.Current.Services.Get<ILocale>().Language.TwoLetterISOLanguageName;
        return _languages.Languages.Find(x => !x.IsBeta && x.HandledAsSecondaryLanguage == asSecondary && x.IsRelatedTo(system));
    }

    /// <summary>Publishes the main language, also as the secondary one for players who use none.</summary>
    void RefreshCurrentLanguage()
    {
        var language = _languages.GetLanguage(options.Language.Value, true)!;
        CultureInfo.CurrentCulture = CultureOf(language);
        _currentLanguage.SetValue(language);
        if (!IsSupportingSecondaryLanguage || options.IsUsingSecondaryLanguage) return;
        options.SecondaryLanguage.SetValue(options.Language.Value);
        RefreshCurrentSecondaryLanguage();
    }

    /// <summary>The culture of the player's region when it speaks the language of the game, else that of the language.</summary>
    static CultureInfo CultureOf(Language language)
    {
        var region = App.Current.Services.Get<ILocale>().Culture;
        return language.IsRelatedTo(region.TwoLetterISOLanguageName) ? region : language.Culture;
    }

    /// <summary>Whoever wants one and has none yet gets the first there is.</summary>
    void ChooseSecondaryLanguage(bool isUsed)
    {
        var (main, secondary) = (options.Language.Value, options.SecondaryLanguage);
        if (!isUsed) secondary.SetValue(main);
        else if (secondary.Value == main) secondary.SetValue(_languages.Languages.Find(static x => x.HandledAsSecondaryLanguage)?.Key ?? main);
    }

    void RefreshCurrentSecondaryLanguage() =>
        _currentSecondaryLanguage.Value!.SetValue(_languages.GetLanguage(options.SecondaryLanguage.Value, true));

    void InitDictionaryRefresh()
    {
        foreach (var dictionary in _otherDictionariesToRefresh.Append(_dictionary))
            if (dictionary.GetSource() is CSVLocalizedDictionaryData table)
                table.GetRelatedLanguageVariable().Property.Subscribe(_ => dictionary.MarkAsDirty()).AddTo(this);
    }
}
