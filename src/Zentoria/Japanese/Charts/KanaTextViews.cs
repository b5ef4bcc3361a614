using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;

namespace Zentoria.Japanese.Charts;

/// <summary>Shows something about the kana of the container above it.</summary>
public abstract class KanaRelatedText : BasicText
{
    protected override void OnCreated()
    {
        base.OnCreated();
        GetInParents<KanaDataContainer>()!.Property.Subscribe(x => SetText(x is null ? "" : GetText(x))).AddTo(this);
    }

    protected abstract string GetText(Kana kana);
}

public sealed class KanaTextView : KanaRelatedText
{
    protected override string GetText(Kana kana) => kana.Value;
}

public sealed class KanaRomanjiView : KanaRelatedText
{
    protected override string GetText(Kana kana) => kana.GetRomanjiText();
}

/// <summary>The kana, if wished in the colour of its script and with a sign of what a click does.</summary>
public sealed class KanaView : KanaRelatedText
{
    const string speaker = "speaker";
    const string calligraphy = "calligraphy";

    [Authored] bool _withSpeaker;
    [Authored] bool _withCalligraphy;
    [Authored] bool _withColor;

    protected override string GetText(Kana kana)
    {
        var tint = _withColor ? kana.GetScriptColor() : GetColor();
        var text = kana.Value;
        if (_withCalligraphy) text = text.AppendSprite(calligraphy, tint);
        else if (_withSpeaker) text = text.AppendSprite(speaker, tint);
        return _withColor ? text.Color(tint) : text;
    }
}

/// <summary>Counts what the pictures beside it draw; without pictures, what the tables say.</summary>
public sealed class KanaStrokeCountView : KanaRelatedText
{
    const string strokeLocalizationKey = "Strokes: #VALUE";

    protected override string GetText(Kana kana)
    {
        var drawn = JapaneseCharacterDrawer.Instance?.CountStrokes(kana) ?? 0;
        var count = drawn > 0 ? drawn : kana.GetStrokes();
        return count > 0 ? new LocalizedString(strokeLocalizationKey).Replace("#VALUE", count.ToString()) : "";
    }
}
