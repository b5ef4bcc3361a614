using SkiaSharp;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.World.Drawing;

public enum ParticleShape { Dot, Petal, Leaf, Flake, Drop, Star }

/// <summary>Small shapes in a few sizes and turns, so that every particle is drawn as it is.</summary>
sealed class ParticleImages
{
    const int kinds = 8;

    readonly ArtImage[] images = new ArtImage[kinds];

    /// <param name="size">In pixels.</param>
    public ParticleImages(ParticleShape shape, SKColor colour, float size)
    {
        for (var kind = 0; kind < kinds; kind++)
        {
            var own = size * (.7f + .6f * kind / kinds);
            var turn = shape == ParticleShape.Drop ? 12 : kind * 360f / kinds;
            var whole = ArtRaster.Make(new SKSize(own * 2 + 2, own * 2 + 2), canvas =>
            {
                using var paint = new SKPaint { Color = colour, IsAntialias = true };
                using var path = Outline(shape);
                canvas.Translate(own + 1, own + 1);
                canvas.RotateDegrees(turn);
                canvas.Scale(own);
                canvas.DrawPath(path, paint);
            });
            images[kind] = whole with { Offset = whole.Offset - new SKPointI((int)own + 1, (int)own + 1) };
        }
    }

    public ArtImage this[int number] => images[number & (kinds - 1)];

    /// <summary>Within a circle of radius 1.</summary>
    static SKPath Outline(ParticleShape shape) => SKPath.ParseSvgPathData(shape switch
    {
        ParticleShape.Petal => "M0 .9C-.7 .5 -.7 -.5 -.2 -.9L0 -.65L.2 -.9C.7 -.5 .7 .5 0 .9Z",
        ParticleShape.Leaf => "M0 1C-.8 .3 -.6 -.6 0 -1C.6 -.6 .8 .3 0 1Z",
        ParticleShape.Drop => "M-.06 -1H.06V1H-.06Z",
        ParticleShape.Star => "M0 -1L.22 -.22L1 0L.22 .22L0 1L-.22 .22L-1 0L-.22 -.22Z",
        ParticleShape.Flake => "M-.6 0A.6 .6 0 1 0 .6 0A.6 .6 0 1 0 -.6 0Z",
        _ => "M-1 0A1 1 0 1 0 1 0A1 1 0 1 0 -1 0Z",
    });
}
