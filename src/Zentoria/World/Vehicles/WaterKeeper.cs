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
        var parts = new Vector2[] { new(wanted.X, 0), new(0, wanted.Y) }.Where(static x => x != Vector2.Zero).ToArray();
        return parts.Where(x => HasRoom(last + Vector2.Normalize(x) * nose)).Concat(parts.SelectMany(FindWaysRound)).Concat(parts)
            .FirstOrDefault(x => HasRoom(last + x));
    }

    IEnumerable<Vector2> FindWaysRound(Vector2 ahead)
    {
        var aside = new Vector2(ahead.Y, ahead.X);
        return new[] { aside, -aside }.Where(x => HasRoom(last + ahead + Vector2.Normalize(x) * nose));
    }
}
