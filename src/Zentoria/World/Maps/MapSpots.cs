using Zentoria.Engine.Content.Maps;

namespace Zentoria.World.Maps;

public static class MapSpots
{
    public const string Start = "start";

    public static IEnumerable<(MapRoom Room, MapSpot Spot)> AllSpots(this MapScene scene) =>
        scene.Rooms.SelectMany(static room => room.Spots, static (room, spot) => (room, spot));

    public static MapSpot? SpotCalled(this MapScene scene, string name) => scene.Rooms.Select(x => x.Spot(name)).FirstOrDefault(static x => x is not null);

    /// <summary>Many houses have no start of their own: one comes in by a door.</summary>
    public static (MapRoom Room, MapSpot Spot) FirstSpot(this MapScene scene) =>
        scene.AllSpots().OrderByDescending(static x => x.Spot.Name == Start)
            .ThenByDescending(static x => x.Spot.Name == "door" || IsArrival(x.Spot.Name)).First();

    /// <summary>Whether one arrives there from a certain other scene, as on <c>fromTakamatsu</c>.</summary>
    public static bool IsArrival(string spot) => spot.StartsWith("from", StringComparison.Ordinal);

    /// <summary>
    /// The number of a spot's spawn point. It follows from the name alone, so that a scene can send somebody to a spot of
    /// another map without reading it.
    /// </summary>
    public static int SpawnPointOf(string spot) =>
        1 + (int)(spot.Aggregate(2166136261, static (hash, letter) => (hash ^ letter) * 16777619) & 0x3FFFFFFF);
}
