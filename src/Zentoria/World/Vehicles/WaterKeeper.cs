using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Vehicles;

/// <summary>Keeps a boat on its water; along a shore it glides.</summary>
sealed class WaterKeeper(VehicleWaters waters) : Component, IOwnWays
{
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
        last = new[] { place, new(place.X, last.Y), new(last.X, place.Y) }.FirstOrDefault(HasRoom, last);
        if (place != last) Transform.Position = new Vector3(last, 0);
    }
}
