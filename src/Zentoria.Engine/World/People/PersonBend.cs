using SkiaSharp;
using Zentoria.Engine.Content.Maps;

namespace Zentoria.Engine.World.People;

/// <summary>
/// A stripe of the drawing of somebody who stands, and how far aside it is when they sit. Pulled out of the body, from
/// <paramref name="Body"/> to <paramref name="Knee"/>, a stripe of leg becomes a thigh with a round knee.
/// Of a folded leg one sees <paramref name="Height"/> of the length, and the knee is round below, too.
/// </summary>
readonly record struct PersonBend(float Top, float Bottom, float Body = 0, float Knee = 0, float Height = 1)
{
    const float hip = 118, knee = 130, sole = 200, thigh = 15, lap = 11, seam = .5f, roundness = .6f, folded = .76f, hanging = .6f;

    static readonly PersonBend torso = new(-100, hip + seam);
    static readonly PersonBend[] aside = [new(knee - seam, sole, thigh, thigh), new(hip, knee, 0, thigh), torso];
    static readonly PersonBend[] towardsUs = [new(hip, sole, Height: hanging), torso];
    static readonly PersonBend[] kneelingAside = [new(hip, knee, 0, -3, folded), new(hip, knee, 0, lap, folded), torso];
    static readonly PersonBend[] kneeling = [new(hip, knee, 0, -6, folded), new(hip, knee, 0, 6, folded), torso];

    /// <summary>Of thighs that point at us one sees nothing. Whoever stands is not bent.</summary>
    public static PersonBend[]? Of(MapPosture posture, MapFacing facing) => (posture, facing) switch
    {
        (MapPosture.Sits, MapFacing.Left or MapFacing.Right) => aside,
        (MapPosture.Sits, MapFacing.Up) => [torso],
        (MapPosture.Sits, _) => towardsUs,
        (MapPosture.Kneels, MapFacing.Left or MapFacing.Right) => kneelingAside,
        (MapPosture.Kneels, _) => kneeling,
        _ => null,
    };

    /// <summary>How much lower the rest of the body is.</summary>
    public static float DropOf(MapPosture posture, MapFacing facing) => (posture, facing) switch
    {
        (MapPosture.Kneels, _) => PersonPainter.FigureFoot.Y - knee,
        (MapPosture.Sits, MapFacing.Down) => (PersonPainter.FigureFoot.Y - hip) * (1 - hanging),
        _ => 0,
    };

    public void Draw(SKCanvas canvas, Action draw)
    {
        // From the outermost copy inwards, each a little higher than the one before, and a pixel apart: no knee has steps.
        var copies = MathF.Ceiling(MathF.Abs((Knee - Body) * canvas.TotalMatrix.ScaleX));
        for (var copy = copies; copy >= 0; copy--)
        {
            var part = copies == 0 ? 0 : copy / copies;
            var corner = (1 - MathF.Sqrt(1 - part * part)) * (Bottom - Top);
            canvas.Save();
            canvas.ClipRect(new SKRect(-1000, Top + corner * roundness, 1000, Bottom - corner * (1 - Height)), antialias: true);
            canvas.Translate(Body + part * (Knee - Body), 0);
            canvas.Scale(1, Height, 0, Top);
            draw();
            canvas.Restore();
        }
    }
}
