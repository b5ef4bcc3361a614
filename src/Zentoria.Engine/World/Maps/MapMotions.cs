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
        // There and back, slower at both ends.
        var part = turn / 2 - Math.Floor(turn / 2);
        return (home + motion.By * (float)((1 - Math.Cos(part * 2 * Math.PI)) / 2), part >= .5);
    }
}
