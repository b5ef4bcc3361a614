using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Maps;

/// <summary>Makes a tree or a roof see-through while it hides whoever is never to be lost from sight.</summary>
sealed class Veil
{
    const float faintest = .45f;
    const float secondsToFade = .25f;
    const byte thick = 128;
    const int enough = 2;

    /// <summary>Hair, cheeks, chin and chest, in tiles above the feet.</summary>
    static readonly Vector2[] body = [new(0, 1.7f), new(-.3f, 1.35f), new(.3f, 1.35f), new(0, 1.1f), new(0, .7f)];

    SKPaint? paint;
    (ArtImage Image, SKPixmap? Pixels)? known;
    float opacity = 1;
    double seenAt;

    /// <summary>With what to draw it now; nothing special while it hides nobody.</summary>
    public SKPaint? Over(WorldCanvas canvas, ArtImage image, SKPointI corner, float depth)
    {
        var goal = canvas.Hero is { } hero && depth < hero.Depth && Hides(hero.Position, canvas, image, corner) ? faintest : 1;
        var step = (float)Math.Clamp(canvas.Time - seenAt, 0, secondsToFade) / secondsToFade * (1 - faintest);
        (opacity, seenAt) = (opacity + Math.Clamp(goal - opacity, -step, step), canvas.Time);
        if (opacity >= 1) return null;
        paint ??= new SKPaint();
        paint.Color = SKColors.White.WithAlpha((byte)(opacity * 255));
        return paint;
    }

    bool Hides(Vector2 feet, WorldCanvas canvas, ArtImage image, SKPointI corner)
    {
        var hidden = 0;
        foreach (var part in body)
        {
            var at = canvas.Pixel(feet + part) - corner - image.Offset;
            if (at.X >= 0 && at.Y >= 0 && at.X < image.Extent.Width && at.Y < image.Extent.Height && PixelsOf(image)?.GetPixelColor(at.X, at.Y).Alpha > thick) hidden++;
        }
        return hidden >= enough;
    }

    SKPixmap? PixelsOf(ArtImage image)
    {
        if (known is not { } last || last.Image != image) known = (image, image.Image.PeekPixels());
        return known.Value.Pixels;
    }
}
