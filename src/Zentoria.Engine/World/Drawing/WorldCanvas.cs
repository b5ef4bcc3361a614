using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.World.People;

namespace Zentoria.Engine.World.Drawing;

/// <summary>What the things of a world are drawn on, one frame after the other.</summary>
public sealed class WorldCanvas
{
    int left, top;

    public SKCanvas Canvas { get; private set; } = null!;
    public CameraView View { get; private set; }

    /// <summary>Seconds of game time; what moves by itself follows from it.</summary>
    public double Time { get; private set; }

    /// <summary>The hour of the day.</summary>
    public float Hour { get; private set; }

    /// <summary>Whether lamps and windows shine.</summary>
    public bool IsNight { get; private set; }

    /// <summary>Whom nothing may hide from the player's eyes.</summary>
    public PersonItem? Hero { get; internal set; }

    internal void Begin(SKCanvas canvas, CameraView view, double time, float hour, bool isNight)
    {
        (Canvas, View, Time, Hour, IsNight) = (canvas, view, time, hour, isNight);
        (left, top) = (view.Left, view.Top);
    }

    /// <summary>Draws an image unscaled, with the point its offset is measured from at this world pixel.</summary>
    public void Draw(ArtImage image, SKPointI pixel, SKPaint? paint = null)
    {
        int x = pixel.X + image.Offset.X - left, y = pixel.Y + image.Offset.Y - top;
        if (x < View.Screen.Width && y < View.Screen.Height && x + image.Extent.Width > 0 && y + image.Extent.Height > 0)
            Canvas.DrawImage(image.Image, x, y, paint);
    }

    /// <summary>Whether something so many tiles large, standing there, may be in the picture.</summary>
    public bool Sees(Vector2 foot, float width, float height)
    {
        var x = foot.X * View.Tile - left;
        var y = -foot.Y * View.Tile - top;
        var half = (width / 2 + 1) * View.Tile;
        return x + half > 0 && x - half < View.Screen.Width && y + View.Tile > 0 && y - (height + 1) * View.Tile < View.Screen.Height;
    }

    /// <summary>The world pixel of a point.</summary>
    public SKPointI Pixel(Vector2 point) => new(CameraView.Pixel(point.X * View.Tile), CameraView.Pixel(-point.Y * View.Tile));

    /// <summary>The world pixel of a drawing's top left corner when the middle of its lower edge stands on the point.</summary>
    public SKPointI Corner(Vector2 foot, SKSize size) =>
        new(CameraView.Pixel(foot.X * View.Tile - size.Width / 2), CameraView.Pixel(-foot.Y * View.Tile - size.Height));

    public SKPoint OnScreen(SKPointI pixel) => new(pixel.X - left, pixel.Y - top);
}
