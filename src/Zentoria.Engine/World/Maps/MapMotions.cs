using System.Numerics;
using Zentoria.Engine.Content.Maps;

namespace Zentoria.Engine.World.Maps;

/// <summary>Where a thing is that moves on its own: its place follows from the time alone.</summary>
public static class MapMotions
{
    /// <summary>The place, and whether it is on its way back.</summary>
    public static (Vector2 At, bool Back) At(Vector2 home, MapMotion motion, double time)
    {
        var turn = time / motion.Seconds;
        if (motion.Kind == MapMotionKind.Drifts) return (home + motion.By * (float)(turn - Math.Floor(turn)), false);
        if (motion.Kind == MapMotionKind.Rounds) return (home + Round(motion.By, (float)(turn - Math.Floor(turn))), false);
        // There and back, slower at both ends.
        var part = turn / 2 - Math.Floor(turn / 2);
        return (home + motion.By * (float)((1 - Math.Cos(part * 2 * Math.PI)) / 2), part >= .5);
    }

    /// <summary>At the same speed all the way: two straight sides with half a circle at each end.</summary>
    static Vector2 Round(Vector2 belt, float part)
    {
        var radius = belt.Y / 2;
        var bend = MathF.PI * MathF.Abs(radius);
        var way = part * 2 * (belt.X + bend);
        var isBack = way >= belt.X + bend;
        if (isBack) way -= belt.X + bend;
        var at = new Vector2(Math.Min(way, belt.X), 0);
        if (way > belt.X)
        {
            var (sin, cos) = MathF.SinCos((way - belt.X) / bend * MathF.PI);
            at += new Vector2(sin * MathF.Abs(radius), radius * (1 - cos));
        }
        return isBack ? belt - at : at;
    }
}
