using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.World.Drawing;

/// <summary>A pool of light in the dark.</summary>
public sealed class WorldLight(ArtLibrary art)
{
    const string drawing = "world/props/light_pool";

    ArtImage? image;
    (int Tile, float Width, SKColor Colour) madeFor;

    public Vector2 Center { get; set; }

    /// <summary>From edge to edge, in tiles.</summary>
    public float Width { get; set; } = 3;

    public SKColor Colour { get; set; } = SKColors.White;
    public float Intensity { get; set; } = 1;
    public bool Visible { get; set; } = true;

    public void Draw(LightMap map)
    {
        if (!Visible) return;
        var wanted = (map.View.Tile, Width, Colour);
        if (image is null || madeFor != wanted)
        {
            madeFor = wanted;
            image = Pool(art, Width, map.View.Tile, Colour);
        }
        map.Draw(image, Center, Intensity);
    }

    /// <summary>The image of a pool so many tiles wide, at half size as a <see cref="LightMap"/> wants it.</summary>
    public static ArtImage Pool(ArtLibrary art, float width, int tile, SKColor? colour = null) =>
        art.Image(drawing, width * tile / 2 / art.Picture(drawing).Size.Width, colour);
}
