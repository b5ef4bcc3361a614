using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.World.Maps;

namespace Zentoria.Checks;

/// <summary>The part of <see cref="ContentCheck"/> about places: one can go there, and what there is to do begins, ends and is counted.</summary>
sealed class PlaceCheck(ContentLibrary content)
{
    const string placeList = "content/assets/places.xml";
    const float farthestArrival = 8;

    readonly MapLibrary maps = WorldSystem.Instance.Maps;
    readonly QuestBook quests = content.Get<QuestBook>("quests/book");
    readonly LocationData[] places = content.Get<LocationDataList>("places/all").Value;

    /// <summary>What the talks begin: <c>("battle", "coffee")</c>.</summary>
    readonly HashSet<(string, string)> begun =
    [
        .. from place in content.Get<TalkBook>("talks").Places
           from start in place.Blocks.SelectMany(static x => x.Starts)
           where start.Length > 1
           select (start[0], start[1]),
    ];

    public IEnumerable<string> FindProblems() => [.. MissingScenes(), .. OfScenes(), .. OfQuests(), .. OfTheWayBack(), .. EndlessObjectives(), .. OfBattles()];

    IEnumerable<string> MissingScenes() =>
        from scene in content.Get<GameSceneList>("gameScenes/all").Value
        where !maps.Names.Contains(scene.Path) && !File.Exists(Path.Combine(content.Folder, "scenes", scene.Path + ".xml"))
        select $"content/assets/gameScenes.xml: there is no scene '{scene.Path}'. Draw content/maps/{scene.Path}.map.";

    IEnumerable<string> OfScenes()
    {
        var entered = maps.Names.SelectMany(AreasOf).Select(static x => x.Scene).Concat(places.Select(static x => x.GetMainScene()?.Path)).ToHashSet();
        foreach (var name in maps.Names)
        {
            if (!places.Any(x => x.IsRelatatedToScene(name)))
                yield return $"{placeList}: the scene '{name}' belongs to no place. Add gameScenes/{name} to the 'otherRelatedScenes' of one.";
            if (!entered.Contains(name))
                yield return $"content/maps/{name}.map: nobody can come here. Add an 'exit' that leads to '{name}' to the map outside.";
            foreach (var exit in ExitsOf(name).Where(x => maps.Names.Contains(x.Scene!)))
                if (FaultOfArrival(exit, name) is { } fault) yield return $"content/maps/{exit.Scene}.map: whoever comes from '{name}' {fault}";
        }
    }

    string? FaultOfArrival(MapArea exit, string from)
    {
        if (maps.Load(exit.Scene!).SpotCalled(exit.Spot!) is not { } spot) return $"arrives nowhere. Add 'spot {exit.Spot}'.";
        var waysBack = ExitsOf(exit.Scene!).Where(x => x.Scene == from).ToArray();
        if (waysBack.Length == 0) return null;
        var distance = waysBack.Min(x => Vector2.Distance(spot.At, Vector2.Clamp(spot.At, x.Bounds.Min, x.Bounds.Max)));
        if (distance == 0) return $"stands in the way back there. Move 'spot {exit.Spot}'.";
        return distance > farthestArrival ? $"stands far from the way back. Move 'spot {exit.Spot}'." : null;
    }

    IEnumerable<string> OfQuests() =>
        from quest in quests.Quests
        where !places.Any(x => x.Quests.Contains(quest))
        select $"{placeList}: the quest '{quest.Key}' belongs to no place. Add quests/book/{quest.Key} to the 'quests' of one.";

    /// <summary>The gate of the thanks lane leads to where the last completed quest has led.</summary>
    IEnumerable<string> OfTheWayBack()
    {
        var listed = content.Get<QuestAndSceneData>("quests/whereTheStoryStands").Value.Select(static x => x.Quest).Distinct().ToArray();
        var told = quests.Quests.Where(static x => !x.IsOptional).SkipWhile(x => !listed.Contains(x)).Reverse().ToArray();
        var wrong = told.Zip(listed.Append(null)).FirstOrDefault(static x => x.First != x.Second).First;
        if (wrong is not null)
            yield return $"content/assets/quests.xml: in 'whereTheStoryStands' the quest '{wrong.Key}' is missing or out of order. "
                + "The last one of the story comes first.";
    }

    IEnumerable<string> EndlessObjectives()
    {
        // What the player does with his hands ends a few.
        var doneByHand = string.Concat(
            from folder in (string[])["scenes", "templates/world"]
            from file in Directory.EnumerateFiles(Path.Combine(content.Folder, folder), "*.xml", SearchOption.AllDirectories)
            select File.ReadAllText(file));
        foreach (var objective in quests.Quests.SelectMany(static x => x.GetObjectives()))
        {
            var ends = quests.PlanOf(objective) is not { EndsWhen: [] } || begun.Contains(("done", objective.Key))
                || doneByHand.Contains(objective.Key + '"', StringComparison.Ordinal);
            if (!ends)
                yield return $"content/talks/quests.tsv: nothing ends '{objective.Key}'. "
                    + $"Write '! done {objective.Key}' behind a talk, or what ends it into 'EndsWhen'.";
        }
    }

    IEnumerable<string> OfBattles()
    {
        foreach (var battle in content.Get<BattleBook>("battles/book").Battles)
        {
            if (!places.Any(x => x.Battles.Contains(battle)))
                yield return $"{placeList}: the battle '{battle.Key}' belongs to no place. Add battles/book/{battle.Key} to the 'battles' of one.";
            if (!begun.Contains(("battle", battle.Key)))
                yield return $"content/talks: nobody begins the battle '{battle.Key}'. Write '! battle {battle.Key}' behind a talk.";
        }
    }

    IEnumerable<MapArea> ExitsOf(string map) => AreasOf(map).Where(static x => x.Kind == MapAreaKind.Exit);

    IEnumerable<MapArea> AreasOf(string map) => maps.Load(map).Rooms.SelectMany(static x => x.Areas);
}
