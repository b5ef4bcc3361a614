using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Localization;

/// <summary>Shows the text of a key, always in the present language.</summary>
public sealed class TextLocalizer : BasicText
{
    [Authored] string _key = "";
    [Authored] bool _removeBBCode = false;
    [Authored] Optional<TextFormatter?> _formatter = default;

    protected override void OnStart()
    {
        LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => OnDictionaryChanged()).AddTo(this);
        TranslateContent();
    }

    protected override void OnEnabled() => TranslateContent();

    public void OnDictionaryChanged() => TranslateContent();

    public void TranslateContent()
    {
        string text = _key == "" ? "" : new LocalizedString(_key);
        if (_removeBBCode) text = text.WithoutBBCode();
        if (_formatter is { Enabled: true, Value: { } formatter }) text = formatter.ProcessString(text);
        SetText(text);
    }
}
