using SkiaSharp;
using Zentoria.Engine.Content.Maps;

namespace Zentoria.Engine.World.People;

/// <summary>
/// A stripe of the drawing of somebody who stands, and how far forward it is when they sit. Pulled out of the body, from
/// <paramref name="Back"/> to <paramref name="Front"/>, a stripe of leg becomes a thigh with a round knee.
/// </summary>
readonly record struct PersonBend(float Top, float Bottom, float Back = 0, float Front = 0)
{
    const float hip = 118, knee = 130, sole = 200, thigh = 15, lap = 11, seam = .5f, roundness = .6f;

    static readonly PersonBend torso = new(-100, hip + seam);
    static readonly PersonBend[] aside = [new(knee - seam, sole, thigh, thigh), new(hip, knee, 0, thigh), torso];
    static readonly PersonBend[] kneelingAside = [new(hip, knee, -3, lap), torso];
    static readonly PersonBend[] kneeling = [new(hip, knee, -6, 0), new(hip, knee, 0, 6), torso];

    /// <summary>Nothing where somebody looks as if standing: legs that hang towards us are as long.</summary>
    public static PersonBend[]? Of(MapPosture posture, MapFacing facing) => (posture, facing) switch
    {
        (MapPosture.Sits, MapFacing.Left or MapFacing.Right) => aside,
        (MapPosture.Sits, MapFacing.Up) => [torso],
        (MapPosture.Kneels, MapFacing.Left or MapFacing.Right) => kneelingAside,
        (MapPosture.Kneels, _) => kneeling,
        _ => null,
    };

    /// <summary>How much lower the rest of the body is.</summary>
    public static float DropOf(MapPosture posture) => posture == MapPosture.Kneels ? PersonPainter.FigureFoot.Y - knee : 0;

    public void Draw(SKCanvas canvas, Action draw)
    {
        // From the outermost copy inwards, each a little higher than the one before.
        var length = Front - Back;
        for (var pulled = length; pulled >= 0; pulled--)
        {
            var part = length == 0 ? 0 : pulled / length;
            canvas.Save();
            canvas.ClipRect(new SKRect(-1000, Top + (1 - MathF.Sqrt(1 - part * part)) * (Bottom - Top) * roundness, 1000, Bottom), antialias: true);
            canvas.Translate(Back + pulled, 0);
            draw();
            canvas.Restore();
        }
    }
}
