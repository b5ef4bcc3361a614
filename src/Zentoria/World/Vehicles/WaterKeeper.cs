using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Vehicles;

/// <summary>Keeps a boat on its water; along a shore it glides, and round whatever juts out of it.</summary>
sealed class WaterKeeper(VehicleWaters waters) : Component, IOwnWays
{
    /// <summary>So far it goes aside for that.</summary>
    const float nose = .5f;

    readonly VehicleWays ways = new(waters);
    Vector2 last;

    public Vector2 Place => last;

    public bool HasRoom(Direction2D facing) => waters.HasRoom(last, facing);

    public bool HasRoom(Vector2 place) => waters.HasRoom(place);

    public Queue<Vector2> FindWay(Vector2 from, Vector2 to) => ways.Find(from, to);

    protected override void OnStart() => last = Transform.Position.ToVector2();

    protected override void OnFrame()
    {
        var place = Transform.Position.ToVector2();
        if (place == last) return;
        last = HasRoom(place) ? place : last + FindStepInsteadOf(place - last);
        if (place != last) Transform.Position = new Vector3(last, 0);
    }

    /// <summary>What only leads up to the shore comes last, or it would stay in the corner before whatever juts out.</summary>
    Vector2 FindStepInsteadOf(Vector2 wanted)
    {
        Vector2 along = new(wanted.X, 0), across = new(0, wanted.Y);
        return LeadingOn(along) ?? LeadingOn(across) ?? FindWayRound(along) ?? FindWayRound(across)
            ?? (HasRoom(last + along) ? along : HasRoom(last + across) ? across : Vector2.Zero);
    }

    Vector2? FindWayRound(Vector2 ahead)
    {
        var aside = new Vector2(ahead.Y, ahead.X);
        return LeadingOn(aside, ahead) ?? LeadingOn(-aside, ahead);
    }

    /// <summary>The step, if there is room farther that way.</summary>
    Vector2? LeadingOn(Vector2 step, Vector2 from = default) =>
        step != Vector2.Zero && HasRoom(last + step) && HasRoom(last + from + Vector2.Normalize(step) * nose) ? step : null;
}
