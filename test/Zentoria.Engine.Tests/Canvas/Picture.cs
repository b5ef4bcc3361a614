using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Engine.Tests.Canvas;

/// <summary>A CPU surface that canvases are drawn on, kept as a file to look at.</summary>
sealed class Picture : IDisposable
{
    readonly SKSurface surface;

    public Picture(int width, int height)
    {
        surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        CanvasSystem.Instance.Resize(new Vector2(width, height));
    }

    public SKCanvas Canvas => surface.Canvas;

    /// <summary>Draws what the canvases show now.</summary>
    public Picture Draw(SKColor background)
    {
        surface.Canvas.Clear(background);
        CanvasSystem.Instance.Draw(surface.Canvas);
        return this;
    }

    /// <param name="y">Counted from the lower edge, as everywhere in the interface.</param>
    public SKColor PixelAt(int x, int y)
    {
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelColor(x, pixels.Height - 1 - y);
    }

    public void Save(string name)
    {
        var folder = Path.Combine(Path.GetDirectoryName(Engine.Content.ContentFolder.Find())!, "artifacts", "interface");
        Directory.CreateDirectory(folder);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        data.SaveTo(file);
    }

    public void Dispose() => surface.Dispose();
}
