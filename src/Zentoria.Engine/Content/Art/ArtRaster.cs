using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>Makes images in the form that is drawn fastest: the platform's colour order, without see-through margins.</summary>
public static class ArtRaster
{
    public static ArtImage Make(SKSize size, Action<SKCanvas> draw)
    {
        var info = new SKImageInfo(
            Math.Max(1, (int)MathF.Ceiling(size.Width - .01f)), Math.Max(1, (int)MathF.Ceiling(size.Height - .01f)),
            SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
            draw(canvas);
        var seen = Seen(bitmap);
        using var part = new SKBitmap();
        bitmap.ExtractSubset(part, seen);
        return new ArtImage(IsOpaque(bitmap, seen)
            ? SKImage.FromPixelCopy(part.Info.WithAlphaType(SKAlphaType.Opaque), part.GetPixels(), part.RowBytes)
            : SKImage.FromBitmap(part), seen.Location, size);
    }

    /// <summary>Such a picture is copied without looking at what lies behind it.</summary>
    static bool IsOpaque(SKBitmap bitmap, SKRectI seen)
    {
        const uint alpha = 0xFF000000;
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (var y = seen.Top; y < seen.Bottom; y++)
            foreach (var pixel in pixels.Slice(y * bitmap.Width + seen.Left, seen.Width))
                if (pixel < alpha) return false;
        return true;
    }

    static SKRectI Seen(SKBitmap bitmap)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int width = bitmap.Width, top = pixels.IndexOfAnyExcept(0u);
        if (top < 0) return new SKRectI(0, 0, 1, 1);
        top /= width;
        var bottom = pixels.LastIndexOfAnyExcept(0u) / width + 1;
        int left = width, right = 0;
        for (var y = top; y < bottom; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        return new SKRectI(left, top, right, bottom);
    }
}
