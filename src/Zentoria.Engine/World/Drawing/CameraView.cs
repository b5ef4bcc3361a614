using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.World.Drawing;

/// <summary>
/// What is seen of the world: its middle, the pixels of one tile, and the size of the picture. World pixels count
/// like the screen's, with y downwards, from the world's origin; everything is rounded to them before the camera
/// is taken off, so that nothing trembles against its neighbours.
/// </summary>
public readonly record struct CameraView(Vector2 Center, int Tile, SKSizeI Screen)
{
    /// <summary>The usual view: so many tiles from the middle to the upper edge.</summary>
    public const float UsualSize = 8.4375f;

    public int Left => Pixel(Center.X * Tile) - Screen.Width / 2;
    public int Top => Pixel(-Center.Y * Tile) - Screen.Height / 2;

    public Bounds Bounds => new(ToWorld(new SKPoint(0, Screen.Height)), ToWorld(new SKPoint(Screen.Width, 0)));

    /// <summary>
    /// The tile is a whole number of pixels, or seams would open between the tiles. It is rounded up: a picture is
    /// never shown beyond the asked size, where the map may end.
    /// </summary>
    public static CameraView Of(Vector2 center, SKSizeI screen, float size = UsualSize) =>
        new(center, Math.Max(1, (int)MathF.Ceiling(screen.Height / (2 * size) - .01f)), screen);

    /// <summary>Always the same way at half pixels, unlike <see cref="MathF.Round(float)"/>.</summary>
    public static int Pixel(float value) => (int)MathF.Floor(value + .5f);

    public Vector2 ToWorld(SKPoint screen) => new((Left + screen.X) / Tile, -(Top + screen.Y) / Tile);

    public SKPoint ToScreen(Vector2 world) => new(world.X * Tile - Left, -world.Y * Tile - Top);

    /// <summary>The same view moved so that it does not leave the area; in the middle of one that is smaller.</summary>
    public CameraView Within(Bounds area)
    {
        var half = new Vector2(Screen.Width, Screen.Height) / (2 * Tile);
        return this with { Center = new(Inside(Center.X, area.Min.X, area.Max.X, half.X), Inside(Center.Y, area.Min.Y, area.Max.Y, half.Y)) };
    }

    static float Inside(float at, float low, float high, float half) =>
        high - low <= 2 * half ? (low + high) / 2 : Math.Clamp(at, low + half, high - half);
}
