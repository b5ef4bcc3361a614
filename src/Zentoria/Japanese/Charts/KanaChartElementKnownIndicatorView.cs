using Zentoria.Interface.Colours;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Charts;

/// <summary>Paints a cell of the chart in the colour of its script, faintly while the player has not met the kana.</summary>
public sealed class KanaChartElementKnownIndicatorView : Component
{
    const float notKnownAlpha = .2f;

    [Authored] GameColorApplier _kanaColor = null!;
    [Authored] GameColorApplier _romanjiColor = null!;

    protected override void OnCreated() => Get<KanaDataContainer>()!.Property
        .CombineLatest(Get<ReactiveBoolDataContainer>()!.Property, static (kana, isKnown) => (kana, isKnown))
        .Subscribe(x => Show(x.kana, x.isKnown)).AddTo(this);

    void Show(Kana? kana, bool isKnown)
    {
        if (kana is null) return;
        var color = kana.GetScriptColor().ChangeAlpha(isKnown ? 1 : notKnownAlpha);
        _kanaColor.OverrideColor(color);
        _romanjiColor.OverrideColor(color);
    }
}
