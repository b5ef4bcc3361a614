using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;

namespace Zentoria.World.Maps;

/// <summary>Finds where a task goes on: whom to talk to and what to look at. What has to be searched for is not among it.</summary>
public sealed class TaskGoals(TalkBook talks)
{
    /// <param name="isNow">Only what leads on as the story stands; else also whoever still waits for something else, such as ice cream.</param>
    public Vector2[] Find(string scene, PlannedObjective task, bool isNow)
    {
        if (talks.PlaceOfScene(scene) is not { } place || place.Key != task.Place) return [];
        var map = WorldSystem.Instance.Maps.Load(scene);
        return [.. FindPeople(place, map, task, isNow), .. isNow ? FindThings(place, map, task) : []];
    }

    static IEnumerable<Vector2> FindPeople(TalkPlace place, MapScene map, PlannedObjective task, bool isNow) =>
        from block in place.Blocks
        where block is { Kind: "person", Options: ["at", _] } && (GetsPresent(block, task) || LeadsOn(place, block, task, isThing: false, isNow))
        from it in map.AllSpots()
        where MapPeople.IsFor(block.Key, block.Options[1], it.Spot, map) && StoryConditions.Instance.IsNow(it.Spot.Limits)
        select it.Spot.At;

    static IEnumerable<Vector2> FindThings(TalkPlace place, MapScene map, PlannedObjective task) =>
        from thing in map.Rooms.SelectMany(static x => x.Things)
        where StoryConditions.Instance.IsNow(thing.Limits)
            && thing.Talks.Any(x => place.Block(x.Kind, x.Key) is { Texts.Length: 0 } block && LeadsOn(place, block, task, isThing: true, isNow: true))
        from it in thing.Places
        select it.At;

    static bool GetsPresent(TalkBlock person, PlannedObjective task) =>
        task.EndsWhen is [["gave", var who, var present], ..] && who == person.Key && IsHere(person) && StoryConditions.Instance.IsTrue(["item", present]);

    static bool LeadsOn(TalkPlace place, TalkBlock block, PlannedObjective task, bool isThing, bool isNow)
    {
        if (!IsHere(block)) return false;
        var lines = block.When.Where(static x => x.Talk != "");
        return (isNow ? lines.Where(static x => StoryConditions.Instance.AreTrue(x.All)).TakeLast(1) : lines).Any(x => LeadsOn(place, x.Talk, task, isThing));
    }

    static bool LeadsOn(TalkPlace place, string talk, PlannedObjective task, bool isThing) =>
        task.EndsWhen.Any(x => x is ["heard", var heard] && heard == $"{place.Key}/{talk}")
        || place.Block("talk", talk) is { } said && (place.StartsBehind(said).SelectMany(place.WithScene).Any(x => Ends(x, task, isThing)) || place.IsAwaited(said, x => Ends(x, task, isThing: false)));

    static bool IsHere(TalkBlock block) => block.When.All(static x => x.Talk != "" || StoryConditions.Instance.AreTrue(x.All));

    static bool Ends(string[] start, PlannedObjective task, bool isThing)
    {
        if (start is ["done", var done, .. var part]) return done == task.Key && (!isThing || part.Length == 0) || IsWaitedFor(task, "done", done);
        if (start is ["battle", var battle]) return IsWaitedFor(task, "won", battle);
        return start is [var kind, var key, ..] && IsWaitedFor(task, kind, key);
    }

    static bool IsWaitedFor(PlannedObjective task, string kind, string key) =>
        task.EndsWhen.Any(x => x is [var one, var other] && one == kind && other == key) && !StoryConditions.Instance.IsTrue([kind, key]);
}
