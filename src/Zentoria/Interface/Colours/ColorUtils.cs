using SkiaSharp;
using Zentoria.Engine.Platform;

namespace Zentoria.Interface.Colours;

public static class ColorUtils
{
    public static SKColor Invisible { get; } = Transparent(0);

    /// <summary>White with this opacity, from 0 to 1.</summary>
    public static SKColor Transparent(float alpha) => SKColors.White.ChangeAlpha(alpha);

    public static SKColor From255(int r, int g, int b, int a) => new((byte)r, (byte)g, (byte)b, (byte)a);

    public static SKColor GetRandomColor()
    {
        var chance = App.Current.Services.Get<RandomSources>();
        return new SKColor(Part(), Part(), Part());

        byte Part() => (byte)(chance.Range(0, 1) * 255 + .5f);
    }
}

public static class ColorExtensions
{
    /// <param name="alpha">0 to 1.</param>
    public static SKColor ChangeAlpha(this SKColor color, float alpha) => color.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255 + .5f));

    public static SKColor ChangeAlpha(this SKColor color, byte alpha) => color.WithAlpha(alpha);
}
