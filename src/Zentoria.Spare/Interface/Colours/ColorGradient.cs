using SkiaSharp;

namespace Zentoria.Interface.Colours;

/// <summary>Colours spread evenly from 0 to 1.</summary>
public sealed class ColorGradient
{
    [Authored] SKColor[] _colors = [];

    public ColorGradient() { }

    public ColorGradient(params SKColor[] colors) => _colors = colors;

    public Gradient GetGradient()
    {
        var last = Math.Max(1, _colors.Length - 1);
        return new Gradient([.. _colors.Select((color, i) => new GradientKey((float)i / last, color))]);
    }
}
