using System.Globalization;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Toggles;

/// <summary>Says in per cent where a slider stands.</summary>
public sealed class SliderShareTextView : BasicText
{
    [Authored] Slider _slider = null!;

    protected override void OnEnabled() =>
        _slider.Changed.Prepend(_slider.Value).Subscribe(_ => SetText(_slider.Share.ToString("P0", CultureInfo.CurrentCulture))).AddToEnabled(this);
}
