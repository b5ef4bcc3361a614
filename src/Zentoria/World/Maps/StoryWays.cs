using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Story.Talks;

namespace Zentoria.World.Maps;

/// <summary>The ways between scenes, as far as the story has opened them.</summary>
public sealed class StoryWays(TalkBook talks)
{
    public static IEnumerable<MapArea> From(MapScene map) => map.Rooms.SelectMany(static x => x.Areas).Where(x => x.Kind == MapAreaKind.Exit && x.Scene != map.Name);

    public bool IsOpen(string scene, MapArea exit)
    {
        var place = PlaceOf(exit.Scene!);
        return StoryConditions.Instance.IsNow(exit.Limits) && (place is null || place == PlaceOf(scene) || StoryConditions.Instance.IsTrue(["open", place]));
    }

    /// <summary>The next scene on the shortest way to a place; nothing where none leads there.</summary>
    public string? NextTowards(string place, string scene)
    {
        var reached = new HashSet<string> { scene };
        var ways = new Queue<(string Scene, string? Next)>([(scene, null)]);
        while (ways.TryDequeue(out var way))
        {
            if (PlaceOf(way.Scene) == place) return way.Next;
            foreach (var exit in From(WorldSystem.Instance.Maps.Load(way.Scene)))
                if (IsOpen(way.Scene, exit) && reached.Add(exit.Scene!)) ways.Enqueue((exit.Scene!, way.Next ?? exit.Scene));
        }
        return null;
    }

    string? PlaceOf(string scene) => talks.PlaceOfScene(scene)?.Key;
}
