using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;
using Zentoria.Toolkit.Display;

namespace Zentoria.Interface.Widgets;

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
