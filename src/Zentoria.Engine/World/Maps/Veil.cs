using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Maps;

/// <summary>Makes a tree or a roof see-through while it hides whoever is never to be lost from sight.</summary>
/// <param name="isAloft">Whether it lies on something or hangs from it.</param>
sealed class Veil(bool isAloft)
{
    const float faintest = .45f;
    const float secondsToFade = .25f;
    const byte thick = 128;

    /// <summary>In tiles; a hat, a cat.</summary>
    const float small = 1.6f;

    /// <summary>In tiles above the feet.</summary>
    static readonly Vector2[] cheeks = [new(-.3f, 1.35f), new(.3f, 1.35f)];
    static readonly Vector2[] middle = [new(0, 1.7f), new(0, 1.1f), new(0, .7f)];
    static readonly Vector2[] face = [.. cheeks, new(0, 1.7f), new(0, 1.1f)];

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

    /// <summary>
    /// A post or the edge of a roof hides nobody: it is too narrow for a cheek and what lies beside it. But a hat on the back of a seat looks worn
    /// once it covers any of the face.
    /// </summary>
    bool Hides(Vector2 feet, WorldCanvas canvas, ArtImage image, SKPointI corner)
    {
        if (isAloft && image.Size.Width < small * canvas.View.Tile) return Count(face) > 0;
        var hidden = Count(cheeks);
        return hidden == cheeks.Length || hidden > 0 && Count(middle) > 1;

        int Count(Vector2[] parts)
        {
            var count = 0;
            foreach (var part in parts)
            {
                var at = canvas.Pixel(feet + part) - corner - image.Offset;
                if (at.X >= 0 && at.Y >= 0 && at.X < image.Extent.Width && at.Y < image.Extent.Height
                    && PixelsOf(image)?.GetPixelColor(at.X, at.Y).Alpha > thick) count++;
            }
            return count;
        }
    }

    SKPixmap? PixelsOf(ArtImage image)
    {
        if (known is not { } last || last.Image != image) known = (image, image.Image.PeekPixels());
        return known.Value.Pixels;
    }
}
