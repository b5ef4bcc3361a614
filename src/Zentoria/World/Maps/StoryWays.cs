using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Story.Talks;

namespace Zentoria.World.Maps;

/// <summary>The ways between scenes, as far as the story has opened them.</summary>
public sealed class StoryWays(TalkBook talks)
{
    public static IEnumerable<MapArea> From(MapScene map) =>
        map.Rooms.SelectMany(static x => x.Areas).Where(x => x.Kind == MapAreaKind.Exit && x.Scene != map.Name);

    public bool IsOpen(string scene, MapArea exit)
    {
        var place = PlaceOf(exit.Scene!);
        return StoryConditions.Instance.IsNow(exit.Limits) && (place is null || place == PlaceOf(scene) || StoryConditions.Instance.IsTrue(["open", place]));
    }

    /// <summary>The next scene on the shortest way to such a one; nothing where none leads there, or where it is this one.</summary>
    public string? NextTowards(Func<string, bool> isWanted, string scene)
    {
        var reached = new HashSet<string> { scene };
        var ways = new Queue<(string Scene, string? Next)>([(scene, null)]);
        while (ways.TryDequeue(out var way))
        {
            if (isWanted(way.Scene)) return way.Next;
            foreach (var exit in From(WorldSystem.Instance.Maps.Load(way.Scene)))
                if (IsOpen(way.Scene, exit) && reached.Add(exit.Scene!)) ways.Enqueue((exit.Scene!, way.Next ?? exit.Scene));
        }
        return null;
    }

    /// <summary>The place itself or, where it is on another floor, the stairs that lead there.</summary>
    public static Vector2? WithinRoom(MapScene map, MapRoom room, Vector2 place)
    {
        var reached = new HashSet<MapRoom> { room };
        var ways = new Queue<(MapRoom Room, Vector2? Stairs)>([(room, null)]);
        while (ways.TryDequeue(out var way))
        {
            if (way.Room.Bounds.Contains(place)) return way.Stairs ?? place;
            foreach (var stairs in way.Room.Areas.Where(x => x.Kind == MapAreaKind.Exit && x.Scene == map.Name && StoryConditions.Instance.IsNow(x.Limits)))
                if (map.AllSpots().First(x => x.Spot.Name == stairs.Spot).Room is { } next && reached.Add(next))
                    ways.Enqueue((next, way.Stairs ?? stairs.Bounds.Center));
        }
        return null;
    }

    string? PlaceOf(string scene) => talks.PlaceOfScene(scene)?.Key;
}
