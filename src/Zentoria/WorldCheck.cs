using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.World.Maps;

namespace Zentoria;

/// <summary>The part of <see cref="ContentCheck"/> about where one walks, whom one meets there and what they wear.</summary>
sealed class WorldCheck(ContentLibrary content)
{
    const string sceneList = "content/assets/gameScenes.xml", placeList = "content/assets/places.xml";

    /// <summary>So near, somebody is on it.</summary>
    const float reachOfSeat = .5f;

    /// <summary>What one sits on, how far from its middle, and where the two chairs are that belong to a table.</summary>
    static readonly (string Name, float Wide, float Aside)[] seats = [("table_chairs", .4f, .97f), ("sofa", 1, 0), ("bench", 1, 0), ("clinic_bed", 1.5f, 0), ("chair", reachOfSeat, 0), ("stool", reachOfSeat, 0), ("cushion", reachOfSeat, 0)];

    readonly TalkBook talks = content.Get<TalkBook>("talks");
    readonly QuestBook quests = content.Get<QuestBook>("quests/book");
    readonly LocationData[] places = content.Get<LocationDataList>("places/all").Value;

    public IEnumerable<string> FindProblems() => [.. Maps(), .. Scenes(), .. Places(), .. People(), .. Clothes()];

    IEnumerable<string> Maps()
    {
        var scenes = content.Get<GameSceneList>("gameScenes/all");
        foreach (var name in WorldSystem.Instance.Maps.Names)
        {
            var map = WorldSystem.Instance.Maps.Load(name);
            if (!scenes.Exists(name)) yield return $"content/maps/{name}.map: the scene is missing in {sceneList}: as a SceneReferenceHolder, and in the list 'all'.";
            foreach (var exit in map.Rooms.SelectMany(static x => x.Areas).Where(x => x.Kind == MapAreaKind.Exit && !scenes.Exists(x.Scene!)))
                yield return $"content/maps/{name}.map: an exit leads to '{exit.Scene}', which is missing in {sceneList}: as a SceneReferenceHolder, and in the list 'all'.";
            foreach (var (at, seat, remedy) in StandingInSeats(map))
                yield return $"content/maps/{name}.map: whoever is at {at.X:0.##} {at.Y:0.##} stands in {seat} instead of sitting on it. {remedy}";
            if (map.Rooms.SelectMany(static x => x.Things).Any(static x => x.Layer != MapLayer.Flat && x.Places.Any(static y => y.File.Contains("cushion"))))
                yield return $"content/maps/{name}.map: whoever walks over a cushion would stand in it. Lay it 'flat'.";
            foreach (var drawing in map.Rooms.SelectMany(static x => x.Things).Where(static x => x.Mirror).SelectMany(static x => x.Places).Select(static x => x.File).Distinct())
                if (drawing != "" && !drawing.StartsWith("people/", StringComparison.Ordinal) && ArtLibrary.Instance.Picture("world/" + drawing).HasLetters)
                    yield return $"content/maps/{name}.map: in a mirror nobody can read {drawing}. Draw a second one for this side.";
            if (talks.PlaceOfScene(name) is not { } place) continue;
            foreach (var scene in place.Blocks.Where(IsPartOfTheStory))
                if (SpotOf(scene) is { } spot && map.SpotCalled(spot) is not null && !map.Rooms.SelectMany(static x => x.Areas).Any(x => x.Kind == MapAreaKind.Start && x.Name == spot))
                    yield return $"content/maps/{name}.map: the story waits for the scene '{scene.Key}', which nobody sees where it begins. Add 'start {spot}' with all the ground on which one comes there.";
            foreach (var talk in map.Rooms.SelectMany(static x => x.Things).SelectMany(static x => x.Talks).Distinct())
                if (place.Block(talk.Kind == "says" ? "bubbles" : talk.Kind, talk.Key) is null)
                    yield return $"content/maps/{name}.map: '{talk.Kind} {talk.Key}' has no block '== {(talk.Kind == "says" ? "bubbles" : talk.Kind)} {talk.Key}' in content/talks/{place.Key}.talk.";
        }
    }

    /// <summary>People who are drawn upright where one sits, or whose legs the seat covers.</summary>
    static IEnumerable<(Vector2 At, string Seat, string Remedy)> StandingInSeats(MapScene map) =>
        from room in map.Rooms
        let people = room.Spots.Select(static x => (x.At, x.Nearer, x.Posture, x.Facing, x.Limits))
            .Concat(room.Things.Where(static x => x is { IsPasserBy: true, Motion: null }).SelectMany(static x => x.Places, static (thing, place) => (place.At, thing.Nearer, thing.Posture, thing.Facing, thing.Limits))).ToArray()
        from thing in room.Things.Where(static x => x.Layer is MapLayer.Thing or MapLayer.Flat)
        from place in thing.Places
        let seat = Array.Find(seats, x => place.File.Contains(x.Name))
        where seat.Name is not null
        from person in people
        let away = person.At - place.At
        where Math.Abs(Math.Abs(away.X) - seat.Aside) < seat.Wide && Math.Abs(away.Y) < reachOfSeat && (thing.Limits == default || thing.Limits == person.Limits)
        let posture = seat.Name == "cushion" ? MapPosture.Kneels : MapPosture.Sits
        let remedy = person.Posture != posture ? $"Write '{posture.ToString().ToLowerInvariant()}'."
            : thing.Layer == MapLayer.Thing && person.Facing != MapFacing.Up && place.At.Y - thing.Nearer < person.At.Y - person.Nearer ? "Give one of them an 'order'." : null
        where remedy is not null
        select (new Vector2(person.At.X - room.Bounds.Min.X, room.Bounds.Max.Y - person.At.Y), place.File, remedy);

    /// <summary>What has to be done before the story goes on.</summary>
    bool IsPartOfTheStory(TalkBlock block) => block.Kind == "scene" && block.Starts.Any(x => x is ["done", var key, ..] && quests.Quests.Any(quest => !quest.IsOptional && quest.GetObjective(key) is not null));

    static string? SpotOf(TalkBlock scene) => scene.When.SelectMany(static x => x.All).FirstOrDefault(static x => x[0] == "spot")?[1];

    /// <summary>Everybody with something to say stands on a spot, and has looks.</summary>
    IEnumerable<string> People()
    {
        var maps = WorldSystem.Instance.Maps.Names.Where(x => talks.PlaceOfScene(x) is not null).ToLookup(x => talks.PlaceOfScene(x)!.Key, WorldSystem.Instance.Maps.Load);
        foreach (var place in talks.Places)
            foreach (var person in place.Blocks.Where(static x => x is { Kind: "person", Options: ["at", not "gift"] }))
            {
                var at = person.Options[1];
                var here = maps[place.Key].SelectMany(map => map.AllSpots().Select(static x => x.Spot).Where(x => MapPeople.IsFor(person.Key, at, x, map))).ToArray();
                if (here.Length == 0)
                    yield return $"content/talks/{place.Key}.talk: {person.Key} is at '{at}', but no map of the place has a spot of this name for them. Add 'spot {at}' or 'spot {at}/{person.Key}' to one.";
                else if (!here.Any(x => x.Hidden || HasLooks(x.LooksAs ?? person.Key)) && !HasLooks(person.Key))
                    yield return $"content/art/people/cast.tsv: {person.Key} has no looks. Add rows, or write 'as SOMEBODY' behind the spot '{here[0].Name}'.";
            }
    }

    /// <summary>Where one can go there is something, and it belongs to a place.</summary>
    IEnumerable<string> Scenes()
    {
        var maps = WorldSystem.Instance.Maps;
        var entered = maps.Names.SelectMany(x => maps.Load(x).Rooms).SelectMany(static x => x.Areas).Select(static x => x.Scene).Concat(places.Select(static x => x.GetMainScene()?.Path)).ToHashSet();
        foreach (var scene in content.Get<GameSceneList>("gameScenes/all").Value)
            if (!maps.Names.Contains(scene.Path) && !File.Exists(Path.Combine(content.Folder, "scenes", scene.Path + ".xml")))
                yield return $"{sceneList}: there is no scene '{scene.Path}'. Draw content/maps/{scene.Path}.map.";
        foreach (var name in maps.Names)
        {
            if (!places.Any(x => x.IsRelatatedToScene(name)))
                yield return $"{placeList}: the scene '{name}' belongs to no place. Add gameScenes/{name} to the 'otherRelatedScenes' of one.";
            if (!entered.Contains(name))
                yield return $"content/maps/{name}.map: nobody can come here. Add an 'exit' that leads to '{name}' to the map outside.";
            foreach (var exit in maps.Load(name).Rooms.SelectMany(static x => x.Areas).Where(x => x.Kind == MapAreaKind.Exit && maps.Names.Contains(x.Scene!)))
                if (maps.Load(exit.Scene!).SpotCalled(exit.Spot!) is null)
                    yield return $"content/maps/{exit.Scene}.map: whoever comes from '{name}' arrives nowhere. Add 'spot {exit.Spot}'.";
        }
    }

    /// <summary>What there is to do is counted where it begins.</summary>
    IEnumerable<string> Places()
    {
        foreach (var quest in quests.Quests.Where(x => !places.Any(place => place.Quests.Contains(x))))
            yield return $"{placeList}: the quest '{quest.Key}' belongs to no place. Add quests/book/{quest.Key} to the 'quests' of one.";
        var begun = talks.Places.SelectMany(static x => x.Blocks).SelectMany(static x => x.Starts).Where(static x => x.Length > 1).Select(static x => (x[0], x[1])).ToHashSet();
        // What the player does with his hands ends a few.
        var scenes = string.Concat(((string[])["scenes", "templates/world"]).SelectMany(x => Directory.EnumerateFiles(Path.Combine(content.Folder, x), "*.xml", SearchOption.AllDirectories)).Select(File.ReadAllText));
        foreach (var objective in quests.Quests.SelectMany(static x => x.GetObjectives()))
            if (quests.PlanOf(objective) is { EndsWhen: [] } && !begun.Contains(("done", objective.Key)) && !scenes.Contains(objective.Key + '"', StringComparison.Ordinal))
                yield return $"content/talks/quests.tsv: nothing ends '{objective.Key}'. Write '! done {objective.Key}' behind a talk, or what ends it into 'EndsWhen'.";
        foreach (var battle in content.Get<BattleBook>("battles/book").Battles)
        {
            if (!places.Any(x => x.Battles.Contains(battle)))
                yield return $"{placeList}: the battle '{battle.Key}' belongs to no place. Add battles/book/{battle.Key} to the 'battles' of one.";
            if (!begun.Contains(("battle", battle.Key)))
                yield return $"content/talks: nobody begins the battle '{battle.Key}'. Write '! battle {battle.Key}' behind a talk.";
        }
    }

    /// <summary>Everything to wear is drawn from all sides in all steps, and everything drawn can be worn.</summary>
    IEnumerable<string> Clothes()
    {
        var elements = WorldSystem.Instance.People.Elements;
        foreach (var element in elements)
        {
            var missing = (from side in (string[])["down", "up", "right"] from step in (string[])["1", "2", "3"] select $"{side}_{step}")
                .Where(x => !ArtLibrary.Instance.Exists($"people/skins/{element.Category}/{element.Name}/{x}")).ToArray();
            if (missing.Length > 0)
                yield return $"content/art/people/elements.tsv: '{element.Name}' lacks drawings. Add {string.Join(", ", missing.Select(static x => x + ".svg"))} to content/art/people/skins/{element.Category}/{element.Name}.";
        }
        foreach (var category in elements.ToLookup(static x => x.Category, static x => x.Name))
            foreach (var drawn in Directory.EnumerateDirectories(Path.Combine(content.Folder, "art", "people", "skins", category.Key)).Select(Path.GetFileName).Except(category).Where(x => !IsOnSomebody(category.Key, x!)))
                yield return $"content/art/people/elements.tsv: nobody can wear '{drawn}'. Add a row for it to '{category.Key}'.";
    }

    /// <summary>Such as snow, which is nothing to put on.</summary>
    static bool IsOnSomebody(string category, string element) =>
        WorldSystem.Instance.People.Names.Any(x => WorldSystem.Instance.People.Look(x)!.Layers.Any(layer => layer.Category == category && layer.Element == element));

    static bool HasLooks(string who) => WorldSystem.Instance.People.Look(who) is not null || MapPeople.DrawingOf(who) is not null;
}
