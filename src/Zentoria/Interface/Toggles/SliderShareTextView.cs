using System.Globalization;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Toggles;

/// <summary>Says in per cent how much of a whole a slider gives.</summary>
public sealed class SliderShareTextView : BasicText
{
    [Authored] Slider _slider = null!;
    [Authored] float _whole = 1;

    protected override void OnEnabled() =>
        _slider.Changed.Prepend(_slider.Value).Subscribe(x => SetText((x / _whole).ToString("P0", CultureInfo.CurrentCulture))).AddToEnabled(this);
}
