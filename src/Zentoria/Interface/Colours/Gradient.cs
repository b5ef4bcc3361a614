using SkiaSharp;

namespace Zentoria.Interface.Colours;

public readonly record struct GradientKey(float Time, SKColor Color);

/// <summary>A colour for every moment between 0 and 1.</summary>
public sealed class Gradient(IReadOnlyList<GradientKey> keys)
{
    public IReadOnlyList<GradientKey> Keys => keys;

    public SKColor Evaluate(float time)
    {
        if (time <= keys[0].Time) return keys[0].Color;
        for (var i = 1; i < keys.Count; i++)
        {
            var (from, to) = (keys[i - 1], keys[i]);
            if (time <= to.Time) return Mix(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
        }
        return keys[^1].Color;
    }

    static SKColor Mix(SKColor a, SKColor b, float share)
    {
        return new SKColor(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), Part(a.Alpha, b.Alpha));

        byte Part(byte from, byte to) => (byte)(from + (to - from) * share + .5f);
    }
}
