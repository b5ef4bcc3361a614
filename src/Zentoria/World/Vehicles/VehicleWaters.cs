using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Maps;
using Zentoria.World.Directions;

namespace Zentoria.World.Vehicles;

/// <summary>Where a boat can go on a map, tile by tile, and where one can get off it.</summary>
sealed class VehicleWaters
{
    const float halfWidth = 2, halfDepth = .4f;

    static readonly Vector2[] rim = [new(-halfWidth, -halfDepth), new(halfWidth, -halfDepth), new(-halfWidth, halfDepth), new(halfWidth, halfDepth)];

    readonly MapRoom room;
    readonly MapFloor floor;
    readonly Bounds area;
    readonly List<Bounds> obstacles;
    /// <summary>Bridges high enough to go beneath, and as far as feet reach out from them.</summary>
    readonly List<Bounds> arches;

    public VehicleWaters(MapRoom room, MapFloor floor, Bounds area)
    {
        (this.room, this.floor, this.area) = (room, floor, area);
        var feet = room.Things.SelectMany(static x => x.Feet).ToLookup(static x => x.Rise > 0, static x => x.Box);
        (obstacles, arches) = ([.. feet[false]], [.. feet[true].Select(static x => x.Grown(.5f))]);
    }

    /// <summary>Whether a boat has water under all of it there.</summary>
    public bool HasRoom(Vector2 place) => Array.TrueForAll(rim, x => Floats(place + x));

    /// <summary>Ground to stand on beside open water, with the way one looks when getting off.</summary>
    public IEnumerable<(Vector2 Place, Direction2D Facing)> Landings()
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

    bool Floats(Vector2 place)
    {
        var (column, row) = ((int)(place.X - room.Bounds.Min.X), (int)(room.Bounds.Max.Y - place.Y));
        return area.Contains(place) && room.Ground.Kind(column, row) is { Walkable: false, Steps: "water" }
            && (IsUnderBridge(place) || !floor.IsFree(place)) && !obstacles.Exists(x => x.Contains(place));
    }

    bool IsUnderBridge(Vector2 place) => arches.Exists(x => x.Contains(place));
}
