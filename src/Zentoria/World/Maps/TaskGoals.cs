using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;

namespace Zentoria.World.Maps;

/// <param name="Person">Who may have moved on from there.</param>
/// <param name="Motion">How a thing moves on its own, such as a suitcase on its belt.</param>
/// <param name="IsGround">One has to stand there, not only beside it.</param>
/// <param name="Ride">The vehicle on which one has to come.</param>
public sealed record TaskGoal(Vector2 At, string? Person = null, MapMotion? Motion = null, bool IsGround = false, string? Ride = null);

public enum TaskGoalKind
{
    /// <summary>Whom to talk to and what to look at, as the story stands.</summary>
    Now,
    /// <summary>Whoever still waits for something else first, such as ice cream.</summary>
    Later,
    /// <summary>What has to be searched for. Only the way to its house is shown.</summary>
    Hidden,
}

/// <summary>Finds where a task goes on.</summary>
public sealed class TaskGoals(TalkBook talks)
{
    public TaskGoal[] Find(TaskGoalKind kind, PlannedObjective task, string scene)
    {
        if (talks.PlaceOfScene(scene) is not { } place) return [];
        // A present that is still missing has to be fetched first. Any place that gives one will do.
        if (task.Present is { IsAtHand: false } missing) task = task with { Place = place.Key, EndsWhen = [["item", missing.Item]] };
        if (place.Key != task.Place) return [];
        var map = WorldSystem.Instance.Maps.Load(scene);
        return kind switch
        {
            TaskGoalKind.Later => [.. FindPeople(place, map, task, kind)],
            TaskGoalKind.Hidden => [.. FindThings(place, map, task, kind)],
            _ => [.. FindPeople(place, map, task, kind), .. FindThings(place, map, task, kind), .. FindScenes(place, map, task)],
        };
    }

    static IEnumerable<TaskGoal> FindPeople(TalkPlace place, MapScene map, PlannedObjective task, TaskGoalKind kind) =>
        from block in place.Blocks
        where block is { Kind: "person", Options: ["at", _], IsThere: true }
        where task.Present?.For == block.Key || LeadsOn(place, block, task, kind, inPieces: true)
        from at in PlacesOf(block, map)
        select new TaskGoal(at, block.Key);

    /// <summary>Companions are in every scene, and have no spot: whoever looks for them asks where they stand.</summary>
    static IEnumerable<Vector2> PlacesOf(TalkBlock person, MapScene map) => StoryConditions.Instance.IsTrue(["with", person.Key]) ? [Vector2.Zero]
        : from it in map.AllSpots()
          where MapPeople.IsFor(person.Key, person.Options[1], it.Spot, map) && StoryConditions.Instance.IsNow(it.Spot.Limits)
          select it.Spot.At;

    static IEnumerable<TaskGoal> FindThings(TalkPlace place, MapScene map, PlannedObjective task, TaskGoalKind kind) =>
        from thing in map.Rooms.SelectMany(static x => x.Things)
        where StoryConditions.Instance.IsNow(thing.Limits)
        where thing.Talks.Select(x => place.Block(x.Kind, x.Key))
            .Any(x => x is { Texts.Length: 0, IsThere: true } && LeadsOn(place, x, task, kind, inPieces: kind == TaskGoalKind.Hidden))
        from it in thing.Places
        select new TaskGoal(it.At, Motion: thing.Motion);

    /// <summary>Where one has only to go, on foot or on a vehicle that waits.</summary>
    static IEnumerable<TaskGoal> FindScenes(TalkPlace place, MapScene map, PlannedObjective task) =>
        from block in place.Blocks
        where block.Kind == "scene"
        let conditions = block.When.SelectMany(static x => x.All).ToLookup(static x => x[0] is "spot" or "on" ? x[0] : "")
        where conditions["spot"].Any() && StoryConditions.Instance.AreTrue(conditions[""])
            && place.EndsOf(["scene", block.Key]).Any(x => Ends(x, task, inPieces: false))
        let spot = map.SpotCalled(conditions["spot"].First()[1])
        let ride = conditions["on"].FirstOrDefault()?[1]
        where spot is not null && (ride is null || IsWaiting(ride, map))
        select new TaskGoal(spot.At, IsGround: true, Ride: ride);

    static bool IsWaiting(string vehicle, MapScene map) => map.Rooms.SelectMany(static x => x.Areas)
        .Any(x => x.Kind == MapAreaKind.Boat && x.Name == vehicle && StoryConditions.Instance.IsNow(x.Limits));

    static bool LeadsOn(TalkPlace place, TalkBlock block, PlannedObjective task, TaskGoalKind kind, bool inPieces) => kind == TaskGoalKind.Now
        ? block.LineNow is { } line && LeadsOn(place, line.Talk, task, inPieces)
        : block.When.Any(x => LeadsOn(place, x.Talk, task, inPieces));

    static bool LeadsOn(TalkPlace place, string talk, PlannedObjective task, bool inPieces)
    {
        if (place.Block("talk", talk) is not { } said || inPieces && place.HasGivenPieceOf(task.Key, said)) return false;
        return task.EndsWhen.Any(x => x is ["heard", var heard] && place.CanLeadTo(said, heard))
            || place.EndsBehind(said).Any(x => Ends(x, task, inPieces))
            || place.EndsAwaiting(said).Any(x => Ends(x, task, inPieces: false));
    }

    /// <param name="inPieces">Several such talks may be needed.</param>
    static bool Ends(string[] start, PlannedObjective task, bool inPieces)
    {
        if (start is ["done", var done, .. var part]) return done == task.Key && (inPieces || part.Length == 0) || IsWaitedFor(task, "done", done);
        if (start is ["battle", var battle]) return IsWaitedFor(task, "won", battle);
        return start is [var kind, var key, ..] && IsWaitedFor(task, kind, key);
    }

    static bool IsWaitedFor(PlannedObjective task, string kind, string key) =>
        task.EndsWhen.Any(x => x is [var one, var other] && one == kind && other == key) && !StoryConditions.Instance.IsTrue([kind, key]);
}
