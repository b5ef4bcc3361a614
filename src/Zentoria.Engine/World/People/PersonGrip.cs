using SkiaSharp;
using Zentoria.Engine.Content.Maps;

namespace Zentoria.Engine.World.People;

/// <summary>An arm of the drawing of somebody who stands, bent at the elbow, so that the hand is in front of the body.</summary>
readonly record struct PersonGrip(float Left, float Right, SKPoint Elbow, float Turn)
{
    const float beyond = 1000, middle = 64, joint = 1.5f, degreesApart = 10;

    static readonly PersonGrip[] towardsUs = [new(-beyond, middle, new(42.5f, 88), -58), new(middle, beyond, new(85.5f, 88), 58)];
    static readonly PersonGrip[] aside = [new(-beyond, beyond, new(61, 88), -68)];
    static readonly PersonGrip[] farAside = [new(-beyond, beyond, new(68.5f, 87), -68)];

    /// <summary>From behind one does not see what somebody has in their hands.</summary>
    public static PersonGrip[]? Of(MapFacing facing, string place) => (facing, place) switch
    {
        (MapFacing.Down, not "_back") => towardsUs,
        (MapFacing.Left or MapFacing.Right, "_back") => farAside,
        (MapFacing.Left or MapFacing.Right, _) => aside,
        _ => null,
    };

    public void Draw(SKCanvas canvas, Action draw)
    {
        DrawPart(canvas, draw, 0, -beyond, Elbow.Y);
        var copies = MathF.Ceiling(MathF.Abs(Turn) / degreesApart);
        for (var copy = 0; copy < copies; copy++) DrawPart(canvas, draw, Turn * copy / copies, Elbow.Y - joint, Elbow.Y + joint);
        DrawPart(canvas, draw, Turn, Elbow.Y, beyond);
    }

    void DrawPart(SKCanvas canvas, Action draw, float turn, float top, float bottom)
    {
        canvas.Save();
        canvas.RotateDegrees(turn, Elbow.X, Elbow.Y);
        canvas.ClipRect(new SKRect(Left, top, Right, bottom), antialias: true);
        draw();
        canvas.Restore();
    }
}
