using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Charts;

/// <summary>Shows what a kana is made of: き + ゃ, か + ゛.</summary>
public sealed class KanaCompositionView : WidgetWithContent
{
    const string firstDakuten = "゛";
    const string secondDakuten = "゜";

    [Authored] SceneObject _plus = null!;
    [Authored] SceneObject _equal = null!;
    [Authored] KanaDataContainer _fullKana = null!;
    [Authored] KanaDataContainer _firstKana = null!;
    [Authored] KanaDataContainer _secondKana = null!;
    [Authored] Text _dakutenText = null!;

    protected override void OnCreated() => GetInParents<JapaneseCharacterDataContainer>()!.Property.Subscribe(x =>
    {
        if (x is Kana kana) OnKanaChanged(kana);
        else Hide();
    }).AddTo(this);

    public void OnKanaChanged(Kana kana)
    {
        Show(true);
        _fullKana.SetValue(kana);
        var hasDakuten = kana.HasFirstDakuten || kana.HasSecondDakuten;
        _plus.Active = _equal.Active = kana.IsComposedKana || hasDakuten;
        _dakutenText.Object.Active = hasDakuten;
        _dakutenText.Value = kana.HasFirstDakuten ? firstDakuten : secondDakuten;
        ShowPart(_firstKana, kana.IsComposedKana ? kana.Value[0] : hasDakuten ? JapaneseConstants.GetBaseKana(kana.Value[0]) : null);
        ShowPart(_secondKana, kana.IsComposedKana ? kana.Value[1] : null);
    }

    static void ShowPart(KanaDataContainer container, char? kana)
    {
        container.Object.Active = kana is not null;
        if (kana is { } c) container.SetValue(Kana.FromString(c));
    }
}
