using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Japanese.Charts;

/// <summary>Shows something about the kana of the container above it.</summary>
public abstract class KanaRelatedText : BasicText
{
    protected override void OnEnabled() =>
        GetInParents<KanaDataContainer>()!.Property.Subscribe(x => SetText(x is null ? "" : GetText(x))).AddToEnabled(this);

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

/// <summary>Counts what the pictures beside it draw; without pictures, what the tables say.</summary>
public sealed class KanaStrokeCountView : KanaRelatedText
{
    const string strokeLocalizationKey = "Strokes: #VALUE";

    protected override string GetText(Kana kana)
    {
        var drawn = JapaneseCharacterDrawer.Instance?.CountStrokes(kana) ?? 0;
        var count = drawn > 0 ? drawn : kana.GetStrokes();
        return count > 0 ? new LocalizedString(strokeLocalizationKey).Replace("#VALUE", count.ToCultureString()) : "";
    }
}
