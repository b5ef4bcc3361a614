/*
 * Lets the animated bar read and write its fill as the value of a slider.
 */
using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Widgets;

[Requires(typeof(Slider))]
public sealed class ProgressBarSliderView : AnimatedProgressBar
{
    Slider? slider;

    protected override float Filled
    {
        get => Slider.Value;
        set => Slider.Value = value;
    }

    /// <summary>
    /// Looked up on first use, then kept.
    /// </summary>
    Slider Slider => slider ??= Get<Slider>()!;
}
