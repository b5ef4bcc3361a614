using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Texts.DropDowns;

namespace Zentoria.Interface.Localization;

/// <summary>The authored options of the drop-down beside it are keys; the player sees their texts.</summary>
[Requires(typeof(DropDown))]
public sealed class DropdownLocalizer : Component
{
    readonly List<string> defaultKeys = [];

    DropDown dropdown = null!;

    protected override void OnCreated()
    {
        dropdown = Get<DropDown>()!;
        SaveInitKeys();
        LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => OnDictionaryChanged()).AddTo(this);
    }

    protected override void OnStart() => TranslateContent();

    public void SaveInitKeys() => defaultKeys.AddRange(dropdown.Options);

    public void OnDictionaryChanged() => TranslateContent();

    public void TranslateContent() => dropdown.SetOptions(defaultKeys.Take(dropdown.Options.Count).Select(static x => new LocalizedString(x).GetText()));
}

/// <summary>The choice of the game's language.</summary>
public sealed class GameLanguageOptionDropdown : BaseDropdown
{
    [Authored] LanguageList _languages = null!;

    List<Language> languagesAvailable = [];
    bool isChosenByPlayer;

    protected override void OnCreated()
    {
        base.OnCreated();
        languagesAvailable = _languages.Languages.FindAll(static x => !x.HandledAsSecondaryLanguage);
        InitDropdownWithValues();
    }

    protected override void OnEnabled()
    {
        isChosenByPlayer = false;
        LanguageOptions.Instance.Language.Property.Subscribe(OnLanguageValueChanged).AddToEnabled(this);
        base.OnEnabled();
        isChosenByPlayer = true;
    }

    protected override void OnDropdownValueChanged(int value)
    {
        if (isChosenByPlayer && value >= 0) LanguageOptions.Instance.Language.SetValue(languagesAvailable[value].Key);
    }

    public void InitDropdownWithValues()
    {
        SetOptions(languagesAvailable.Select(static x => x.DisplayName));
        SetDropdownValue(LanguageOptions.Instance.Language.Value);
    }

    public void OnLanguageValueChanged(string languageKey) => SetDropdownValue(languageKey);

    /// <summary>Selects the language; one that is not offered leaves the choice as it is.</summary>
    public void SetDropdownValue(string languageKey)
    {
        if (languagesAvailable.FindIndex(x => x.Key == languageKey) is var index and >= 0) SetDropdownValue(index);
    }
}
