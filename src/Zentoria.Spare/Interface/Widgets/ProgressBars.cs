using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Colours;
using Zentoria.Toolkit.Display;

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

    Slider Slider => slider ??= Get<Slider>()!;
}

/// <summary>Cuts a full bar off at its value and colours it by that: a full bar has the first colour.</summary>
public sealed class ProgressBarColoredWithMaskView : Component, IProgressBar
{
    [Authored] RectMask _mask = null!;
    [Authored] Image? _fillImage = null;
    [Authored] ColorGradient? _colorGradient = null;

    Gradient? gradient;

    public void SetValue(float prc)
    {
        _mask.Padding = new Vector4(0, 0, (1 - prc) * _mask.Object.Rect().Width, 0);
        gradient ??= _colorGradient?.GetGradient();
        if (_fillImage is not null && gradient is not null) _fillImage.Color = gradient.Evaluate(1 - prc);
    }
}

/// <summary>Steps as pictures: one picture for none, one for each step.</summary>
public sealed class ProgressStepFiniteView : Component
{
    [Authored] MultipleSpritesData _progressSprites = null!;
    [Authored] Image _image = null!;
    [Authored] Image _backgroundImage = null!;

    public int MaxValueAllowed => _progressSprites.N - 1;

    public void SetMax(int max)
    {
        if (max <= MaxValueAllowed) _backgroundImage.Sprite = _progressSprites.GetSprite(max);
    }

    public void SetValue(int value) => _image.Sprite = _progressSprites.GetSprite(Math.Min(value, MaxValueAllowed));
}
