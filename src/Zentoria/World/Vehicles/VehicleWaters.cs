using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Maps;
using Zentoria.World.Directions;

namespace Zentoria.World.Vehicles;

/// <summary>Where a vehicle can go on a map, tile by tile, and where one can get off it: a boat on water, everything else on the ground.</summary>
sealed class VehicleWaters
{
    const int tilesBetweenStops = 3;

    readonly Vector2[] lying, upright;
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
        (lying, upright) = (RimOf(hull.Lying, hull.Middle), RimOf(hull.Upright, hull.Middle));
        var feet = room.Things.SelectMany(static x => x.Feet).ToLookup(static x => x.Rise > 0, static x => x.Box);
        isBoat = IsWater(home);
        (obstacles, arches) = ([.. feet[false]], [.. feet[true].Select(static x => x.Grown(.5f))]);
    }

    /// <summary>Whether it has water, or ground, under all of it there, whichever way it is turned.</summary>
    public bool HasRoom(Vector2 place) => HasRoom(place, lying) || HasRoom(place, upright);

    public bool HasRoom(Vector2 place, Direction2D facing) => HasRoom(place, facing is Direction2D.Left or Direction2D.Right ? lying : upright);

    /// <summary>Ground to stand on beside open water, with the way one looks when getting off.</summary>
    public IEnumerable<(Vector2 Place, Direction2D Facing)> Landings() => isBoat ? Shores() : Stops();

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
                    if (!Floats(place - facing.ToVector2())) continue;
                    yield return (place, facing);
                    break;
                }
            }
    }

    bool HasRoom(Vector2 place, Vector2[] rim)
    {
        foreach (var point in rim)
            if (isBoat ? !Floats(place + point) : !area.Contains(place + point) || !floor.IsFree(place + point)) return false;
        return true;
    }

    /// <summary>The corners, and what lies between them.</summary>
    static Vector2[] RimOf(Vector2 size, Vector2 middle) =>
        [.. from x in new[] { -.5f, 0, .5f } from y in new[] { -.5f, 0, .5f } where (x, y) != (0, 0) select middle + size * new Vector2(x, y)];

    bool IsWater(Vector2 place) =>
        room.Ground.Kind((int)(place.X - room.Bounds.Min.X), (int)(room.Bounds.Max.Y - place.Y)) is { Walkable: false, Steps: "water" };

    bool Floats(Vector2 place) => area.Contains(place) && IsWater(place)
            && (IsUnderBridge(place) || !floor.IsFree(place)) && !obstacles.Exists(x => x.Contains(place));

    bool IsUnderBridge(Vector2 place) => arches.Exists(x => x.Contains(place));
}
