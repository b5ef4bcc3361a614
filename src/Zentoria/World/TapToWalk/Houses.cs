using Zentoria.Engine.World;

namespace Zentoria.World.TapToWalk;

/// <summary>Houses, as whoever clicks sees them: beside a gable, or between two roofs, lies a ship or the quay.</summary>
static class Houses
{
    const float closeBy = .6f;

    static readonly Vector2[] around = [new(closeBy, 0), new(-closeBy, 0), new(0, closeBy), new(0, -closeBy)];

    /// <summary>A click close beside their drawing means them, too, unless something else is drawn there.</summary>
    public static bool AreMeant(Vector2 click)
    {
        var view = WorldSystem.Instance.View;
        return view.FindDrawn(click).ToArray() is { Length: > 0 } drawn
            ? Array.Exists(drawn, static x => x.IsHouse)
            : Array.Exists(around, x => view.FindDrawn(click + x).Any(static x => x.IsHouse));
    }

    /// <summary>Where one stands before the house that is meant.</summary>
    public static Vector2? FrontOf(Vector2 click, Vector2 from) => AreMeant(click) ? WorldSystem.Instance.Floor?.FrontOf(click, from) : null;
}
