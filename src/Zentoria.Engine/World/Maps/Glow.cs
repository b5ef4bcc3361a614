using System.Numerics;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Maps;

/// <summary>
/// The light around lamps and lit windows, for maps that set no lights of their own: pools over the part of the
/// drawing that shines, and one on the ground before it.
/// </summary>
sealed class Glow
{
    readonly List<(ArtImage Pool, Vector2 Offset, float Intensity)> pools = [];

    /// <param name="lights">The image of what shines, standing on the same foot point as its thing.</param>
    public Glow(ArtLibrary art, ArtImage lights, int tile)
    {
        float wide = (float)lights.Extent.Width / tile, high = (float)lights.Extent.Height / tile;
        var left = (lights.Offset.X - lights.Size.Width / 2) / tile;
        var bottom = (lights.Size.Height - lights.Offset.Y) / tile - high;
        int across = Math.Max(1, (int)MathF.Round(wide / 3)), up = Math.Max(1, (int)MathF.Round(high / 3));
        for (var row = 0; row < up; row++)
            for (var column = 0; column < across; column++)
                Add(left + wide * (column + .5f) / across, bottom + high * (row + .5f) / up, Math.Max(wide / across, high / up) * 1.6f + 1, .85f);
        if (bottom < 4)
            for (var column = 0; column < across; column++)
                Add(left + wide * (column + .5f) / across, -.1f, Math.Clamp(wide / across * 1.5f + 2, 4.5f, 6.5f), .8f);

        void Add(float x, float y, float width, float intensity) =>
            // Few sizes, so that many things share their pools.
            pools.Add((WorldLight.Pool(art, MathF.Ceiling(width * 2) / 2, tile), new Vector2(x, y), intensity));
    }

    public void Draw(LightMap map, Vector2 foot)
    {
        foreach (var (pool, offset, intensity) in pools)
            map.Draw(pool, foot + offset, intensity);
    }
}
