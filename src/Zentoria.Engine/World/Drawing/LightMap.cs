using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.World.Drawing;

/// <summary>
/// The light of a dark world at half the picture's size, multiplied in at the end. Where the canvas has its pixels
/// in memory that is done here, many times faster than by a layer with a blend mode.
/// </summary>
public sealed class LightMap : IDisposable
{
    readonly SKPixmap target = new();
    readonly SKPixmap source = new();
    readonly SKPaint multiply = new() { BlendMode = SKBlendMode.Multiply };
    readonly SKPaint faded = new();
    SKSurface? map;
    SKCanvas canvas = null!;
    SKSizeI size;

    public CameraView View { get; private set; }

    internal void Begin(CameraView view, SKColor shade)
    {
        View = view;
        var half = new SKSizeI((view.Screen.Width + 1) / 2, (view.Screen.Height + 1) / 2);
        if (map is null || size != half)
        {
            map?.Dispose();
            map = SKSurface.Create(new SKImageInfo(half.Width, half.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            (canvas, size) = (map.Canvas, half);
        }
        canvas.Clear(shade);
    }

    /// <summary>A pool of light with its middle at this point. Its image is made for half the size of a tile.</summary>
    public void Draw(ArtImage pool, Vector2 center, float intensity = 1)
    {
        var x = CameraView.Pixel((center.X * View.Tile - View.Left - pool.Size.Width) / 2) + pool.Offset.X;
        var y = CameraView.Pixel((-center.Y * View.Tile - View.Top - pool.Size.Height) / 2) + pool.Offset.Y;
        if (intensity <= 0 || x >= size.Width || y >= size.Height || x + pool.Extent.Width <= 0 || y + pool.Extent.Height <= 0)
            return;
        faded.Color = SKColors.White.WithAlpha((byte)(Math.Min(1, intensity) * 255));
        canvas.DrawImage(pool.Image, x, y, intensity < 1 ? faded : null);
    }

    /// <summary>Darkens everything drawn on the canvas so far.</summary>
    internal void Apply(SKCanvas picture)
    {
        if (picture.Surface is { } surface && surface.PeekPixels(target) && map!.PeekPixels(source) && target.ColorType == source.ColorType)
        {
            Multiplication.Apply(target, source, View.Screen);
            return;
        }
        using var light = map!.Snapshot();
        picture.DrawImage(light, SKRect.Create(size.Width * 2, size.Height * 2), new SKSamplingOptions(SKFilterMode.Linear), multiply);
    }

    public void Dispose()
    {
        map?.Dispose();
        multiply.Dispose();
        faded.Dispose();
        target.Dispose();
        source.Dispose();
    }
}
