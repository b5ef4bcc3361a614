using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>
/// Keeps the image of a sprite as it looks at rest. While size or colour change from frame to frame it is stretched
/// and coloured when drawn, and made anew once they stay.
/// </summary>
sealed class SpriteItem(SpriteRenderer renderer) : WorldItem
{
    readonly record struct Looks(Sprite? Sprite, float Scale, SKColor Colour, bool FlipX, Material? Material, int Version, SKColor Outline);

    readonly SKPaint paint = new();
    ArtImage? image;
    Looks last, shown;

    public override void Move(double time) => Depth = renderer.Place.Y - renderer.Nearer;

    public override void Draw(WorldCanvas canvas)
    {
        var transform = renderer.Transform;
        var size = transform.LossyScale;
        if (renderer.Sprite is null || size.X == 0 || size.Y == 0 || renderer.Color.Alpha == 0) return;
        var looks = new Looks(renderer.Sprite, canvas.View.Tile / Sprite.PixelsPerUnit * Math.Abs(size.Y), renderer.Color.WithAlpha(255),
            renderer.FlipX != size.X < 0, renderer.Material, renderer.Material?.Version ?? 0, renderer.Outline);
        if (image is null || looks != shown && (looks == last || looks with { Scale = shown.Scale, Colour = shown.Colour } != shown))
            (image, shown) = (SpriteImages.Make(ArtLibrary.Instance, renderer.Sprite.Path, looks.Scale, looks.Colour, looks.FlipX, looks.Material,
                looks.Outline), looks);
        last = looks;

        paint.Color = SKColors.White.WithAlpha(renderer.Color.Alpha);
        var place = renderer.Place;
        var stretched = Math.Abs(size.X) != Math.Abs(size.Y) || looks.Scale != shown.Scale;
        if (!stretched && transform.Rotation == 0 && !renderer.FlipY && looks.Colour == shown.Colour)
            canvas.Draw(image, canvas.Corner(place, image.Size), renderer.Color.Alpha < 255 ? paint : null);
        else
            DrawFreely(canvas, place, looks, new Vector2(Math.Abs(size.X / size.Y), renderer.FlipY ? -1 : 1) * looks.Scale / shown.Scale, transform.Rotation);
    }

    void DrawFreely(WorldCanvas canvas, Vector2 place, Looks looks, Vector2 stretch, float rotation)
    {
        using var colour = looks.Colour == shown.Colour ? null : SKColorFilter.CreateBlendMode(looks.Colour, SKBlendMode.Modulate);
        paint.ColorFilter = colour;
        var foot = canvas.OnScreen(canvas.Pixel(place));
        var target = canvas.Canvas;
        target.Save();
        target.Translate(foot.X, foot.Y);
        target.RotateDegrees(-rotation);
        target.Scale(stretch.X, stretch.Y);
        var top = renderer.FlipY ? 0 : -image!.Size.Height;
        target.DrawImage(image!.Image, image.Offset.X - image.Size.Width / 2, top + image.Offset.Y, new SKSamplingOptions(SKFilterMode.Linear), paint);
        target.Restore();
        paint.ColorFilter = null;
    }
}
