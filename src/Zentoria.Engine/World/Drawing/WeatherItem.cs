using SkiaSharp;

namespace Zentoria.Engine.World.Drawing;

public enum WeatherKind { Clear, Rain, Snow, Petals, Leaves }

/// <summary>
/// What falls all over the picture. Every particle's place follows from the time and its number and wraps round at
/// the borders, so that nothing has to be remembered.
/// </summary>
public sealed class WeatherItem : WorldItem
{
    readonly record struct Fall(ParticleShape Shape, SKColor Colour, float Size, int Count, float Down, float Aside, float Sway);

    readonly Fall fall;
    ParticleImages? images;
    int tile;

    public WeatherItem(WeatherKind kind)
    {
        Layer = WorldLayer.Over;
        Order = int.MaxValue;
        fall = kind switch
        {
            WeatherKind.Rain => new(ParticleShape.Drop, new(0xDC, 0xEC, 0xF5, 0x90), .28f, 260, 16, -3.4f, 0),
            WeatherKind.Snow => new(ParticleShape.Flake, new(0xFF, 0xFF, 0xFF, 0xE6), .07f, 220, 1.5f, .3f, .5f),
            WeatherKind.Petals => new(ParticleShape.Petal, new(0xF5, 0xC6, 0xCF), .11f, 90, 1.1f, .8f, .8f),
            WeatherKind.Leaves => new(ParticleShape.Leaf, new(0xD9, 0x8A, 0x3D), .11f, 40, 1.3f, .9f, 1),
            _ => default,
        };
    }

    public override void Draw(WorldCanvas canvas)
    {
        if (fall.Count == 0) return;
        var view = canvas.View;
        if (images is null || tile != view.Tile)
            (images, tile) = (new ParticleImages(fall.Shape, fall.Colour, fall.Size * view.Tile), view.Tile);

        const int margin = 32;
        int width = view.Screen.Width + 2 * margin, height = view.Screen.Height + 2 * margin;
        for (var number = 0; number < fall.Count; number++)
        {
            var chance = Scatter(number);
            float aside = (chance & 0xFFFF) / 65536f, start = (chance >> 16 & 0xFFFF) / 65536f, pace = .75f + (chance & 0xFF) / 512f;
            var y = start * height + (float)(canvas.Time * fall.Down * pace * tile % height);
            var x = aside * width + (float)(canvas.Time * fall.Aside * pace * tile % width) + MathF.Sin((float)canvas.Time * pace + number) * fall.Sway * tile;
            canvas.Draw(images[number], new SKPointI(Wrapped(x, view.Left, width) - margin, Wrapped(y, view.Top, height) - margin));
        }
    }

    /// <summary>A particle keeps its place in the world while the camera moves, until it leaves the picture.</summary>
    static int Wrapped(float place, int begin, int length)
    {
        var inside = ((int)place - begin) % length;
        return begin + (inside < 0 ? inside + length : inside);
    }

    static uint Scatter(int number)
    {
        var mixed = (uint)number * 2654435761u + 974711;
        mixed ^= mixed >> 15;
        mixed *= 2246822519;
        return mixed ^ mixed >> 13;
    }
}
