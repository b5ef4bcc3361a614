using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Maps;
using Zentoria.World.Directions;

namespace Zentoria.World.Vehicles;

/// <summary>Where a vehicle can go on a map, tile by tile, and where one can get off it: a boat on water, everything else on the ground.</summary>
sealed class VehicleWaters
{
    const int tilesBetweenStops = 3;

    /// <summary>Whoever gets off closer to something, such as between a lamp and the water, finds no way past it.</summary>
    const float elbowRoom = .2f;

    readonly Bounds lying, upright;
    readonly MapRoom room;
    readonly MapFloor floor;
    readonly Bounds area;
    readonly List<Bounds> obstacles;
    /// <summary>Bridges high enough to go beneath, and as far as feet reach out from them.</summary>
    readonly List<Bounds> arches;
    readonly bool isBoat;

    /// <param name="home">Where it waits.</param>
    public VehicleWaters(MapRoom room, MapFloor floor, Bounds area, Vector2 home, HullTurner hull)
    {
        (this.room, this.floor, this.area) = (room, floor, area);
        (lying, upright) = (Bounds.Around(hull.Middle, hull.Lying / 2), Bounds.Around(hull.Middle, hull.Upright / 2));
        var feet = room.Things.SelectMany(static x => x.Feet).ToLookup(static x => x.Rise > 0, static x => x.Box);
        isBoat = IsWater(home);
        (obstacles, arches) = ([.. feet[false]], [.. feet[true].Select(static x => x.Grown(.5f))]);
    }

    /// <summary>Whether it has water, or ground, under all of it there, whichever way it is turned.</summary>
    public bool HasRoom(Vector2 place) => HasRoom(place, lying) || HasRoom(place, upright);

    public bool HasRoom(Vector2 place, Direction2D facing) => HasRoom(place, facing is Direction2D.Left or Direction2D.Right ? lying : upright);

    /// <summary>Ground to stand on beside open water, with the way one looks when getting off.</summary>
    public IEnumerable<(Vector2 Place, Direction2D Facing)> Landings() =>
        (isBoat ? Shores() : Stops()).Where(landing => !obstacles.Exists(x => x.Grown(elbowRoom).Contains(landing.Place)));

    IEnumerable<(Vector2 Place, Direction2D Facing)> Stops()
    {
        for (var y = area.Min.Y + 1; y < area.Max.Y; y += tilesBetweenStops)
            for (var x = area.Min.X + 1; x < area.Max.X; x += tilesBetweenStops)
                if (floor.IsFree(new Vector2(x, y))) yield return (new Vector2(x, y), Direction2D.Down);
    }

    IEnumerable<(Vector2 Place, Direction2D Facing)> Shores()
    {
        var around = area.Grown(1);
        for (var y = MathF.Floor(around.Min.Y); y < around.Max.Y; y++)
            for (var x = MathF.Floor(around.Min.X); x < around.Max.X; x++)
            {
                var place = new Vector2(x + .5f, y + .5f);
                if (!floor.IsFree(place) || IsUnderBridge(place)) continue;
                foreach (var facing in Enum.GetValues<Direction2D>())
                {
                    var water = place - facing.ToVector2();
                    if (!area.Contains(water) || !Floats(new Bounds(water, water))) continue;
                    yield return (place, facing);
                    break;
                }
            }
    }

    bool HasRoom(Vector2 place, Bounds hull)
    {
        var (from, to) = (place + hull.Min, place + hull.Max);
        return area.Contains(from) && area.Contains(to) && (isBoat ? Floats(new Bounds(from, to)) : floor.IsFree(from, to with { Y = from.Y }));
    }

    bool Floats(Bounds hull)
    {
        for (var y = MathF.Floor(hull.Min.Y); y < hull.Max.Y; y++)
            for (var x = MathF.Floor(hull.Min.X); x < hull.Max.X; x++)
                if (!IsWater(new Vector2(x + .5f, y + .5f))) return false;
        foreach (var obstacle in obstacles)
            if (obstacle.Overlaps(hull)) return false;
        return true;
    }

    bool IsWater(Vector2 place) =>
        room.Ground.Kind((int)(place.X - room.Bounds.Min.X), (int)(room.Bounds.Max.Y - place.Y)) is { Walkable: false, Steps: "water" };

    bool IsUnderBridge(Vector2 place) => arches.Exists(x => x.Contains(place));
}
