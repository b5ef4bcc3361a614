using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.World.Grounds;
using Zentoria.World.Maps;

namespace Zentoria.Checks;

/// <summary>The part of <see cref="ContentCheck"/> about what stands on a map, and where its exits lead.</summary>
sealed class MapCheck(ContentLibrary content)
{
    const string sceneList = "content/assets/gameScenes.xml: as a SceneReferenceHolder, and in the list 'all'";

    readonly GameSceneList scenes = content.Get<GameSceneList>("gameScenes/all");
    readonly TalkBook talks = content.Get<TalkBook>("talks");
    readonly QuestBook quests = content.Get<QuestBook>("quests/book");

    public IEnumerable<string> FindProblems()
    {
        foreach (var problem in WorldSystem.Instance.Maps.GroundKinds.SelectMany(OfGround)) yield return $"content/maps/legend.tsv: {problem}";
        foreach (var drawing in WorldSystem.Instance.Maps.Drawings.Where(static x => !ArtLibrary.Instance.Exists("world/" + x)))
            yield return $"content/maps/solid.tsv: there is no drawing '{drawing}'.";
        foreach (var name in WorldSystem.Instance.Maps.Names)
        {
            var map = WorldSystem.Instance.Maps.Load(name);
            string[] problems = [.. UnknownScenes(map), .. SeatCheck.FindProblems(map), .. ThickCushions(map), .. MirroredLetters(map), .. OfTalks(map)];
            foreach (var problem in problems) yield return $"content/maps/{name}.map: {problem}";
        }
    }

    IEnumerable<string> OfGround(GroundKind ground)
    {
        // The open air has none.
        foreach (var tile in ground.Tiles.Distinct().Where(static x => x != "tiles/-" && !ArtLibrary.Instance.Exists("world/" + x)))
            yield return $"there is no drawing '{tile}' for the {ground.Name}.";
        if (ground.Edge is { } edge && !ArtLibrary.Instance.Exists($"world/tiles/{edge}_n"))
            yield return $"there are no edges 'tiles/{edge}_…' for the {ground.Name}.";
        if (ground.Steps != "-" && content.Find<GroundData>("grounds/" + ground.Steps) is null)
            yield return $"content/assets/grounds.xml has no steps '{ground.Steps}' for the {ground.Name}.";
    }

    IEnumerable<string> UnknownScenes(MapScene map)
    {
        if (!scenes.Exists(map.Name)) yield return $"the scene is missing in {sceneList}.";
        foreach (var exit in map.Rooms.SelectMany(static x => x.Areas).Where(static x => x.Kind == MapAreaKind.Exit))
            if (!scenes.Exists(exit.Scene!)) yield return $"an exit leads to '{exit.Scene}', which is missing in {sceneList}.";
    }

    static IEnumerable<string> ThickCushions(MapScene map)
    {
        if (ThingsOf(map).Any(static x => x.Trait == MapTrait.Cushion && x.Layer != MapLayer.Flat))
            yield return "whoever walks over a cushion would stand in it. Lay it 'flat'.";
    }

    static IEnumerable<string> MirroredLetters(MapScene map)
    {
        var mirrored = ThingsOf(map).Where(static x => x.Mirror).SelectMany(static x => x.Places).Where(static x => x is { File: not "", IsPerson: false });
        foreach (var drawing in mirrored.Select(static x => x.File).Distinct())
            if (ArtLibrary.Instance.Picture("world/" + drawing).HasLetters)
                yield return $"in a mirror nobody can read {drawing}. Draw a second one for this side.";
    }

    IEnumerable<string> OfTalks(MapScene map) =>
        talks.PlaceOfScene(map.Name) is { } place ? [.. UnseenBeginnings(map, place), .. MissingTalks(map, place)] : [];

    /// <summary>A scene of the story begins for everybody who comes by.</summary>
    IEnumerable<string> UnseenBeginnings(MapScene map, TalkPlace place)
    {
        var starts = map.Rooms.SelectMany(static x => x.Areas).Where(static x => x.Kind == MapAreaKind.Start).Select(static x => x.Name).ToHashSet();
        foreach (var scene in place.Blocks.Where(IsPartOfTheStory))
            if (SpotOf(scene) is { } spot && map.SpotCalled(spot) is not null && !starts.Contains(spot))
                yield return $"the story waits for the scene '{scene.Key}', which nobody sees where it begins. "
                    + $"Add 'start {spot}' with all the ground on which one comes there.";
    }

    static IEnumerable<string> MissingTalks(MapScene map, TalkPlace place)
    {
        foreach (var talk in ThingsOf(map).SelectMany(static x => x.Talks).Distinct())
        {
            var kind = talk.Kind == "says" ? "bubbles" : talk.Kind;
            if (place.Block(kind, talk.Key) is null)
                yield return $"'{talk.Kind} {talk.Key}' has no block '== {kind} {talk.Key}' in content/talks/{place.Key}.talk.";
        }
    }

    /// <summary>What has to be done before the story goes on.</summary>
    bool IsPartOfTheStory(TalkBlock block) => block.Kind == "scene" && block.Starts.Any(x => x is ["done", var key, ..] && IsOnTheMainRoad(key));

    bool IsOnTheMainRoad(string objective) => quests.Quests.Any(x => !x.IsOptional && x.GetObjective(objective) is not null);

    static string? SpotOf(TalkBlock scene) => scene.When.SelectMany(static x => x.All).FirstOrDefault(static x => x[0] == "spot")?[1];

    static IEnumerable<MapThing> ThingsOf(MapScene map) => map.Rooms.SelectMany(static x => x.Things);
}
