using System.Diagnostics;
using System.Reflection;
using System.Xml.Linq;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria;

/// <summary>
/// Reads everything authored and follows every name to where it leads. Each problem says where it is and what to add where.
/// </summary>
public sealed class ContentCheck(ContentLibrary content)
{
    const string sceneList = "content/assets/gameScenes.xml";

    /// <summary>So near, somebody is on it.</summary>
    const float reachOfSeat = .5f;

    static readonly string[] seatNames = ["bench", "chair", "stool", "sofa"];
    static readonly string[] scripts = ["tools/tables/check.py", "tools/talks/check.py"];

    readonly TalkBook talks = content.Get<TalkBook>("talks");
    readonly GameTextDictionaryVariable texts = content.Get<GameTextDictionaryVariable>("texts");

    /// <summary>What is wrong, also with what only the programs in <c>tools</c> know about.</summary>
    public static int Run(App app)
    {
        var problems = ReadAll(app).ToList();
        var logged = (app.Services.Find<ContentLibrary>()?.Problems ?? []).Select(static x => x.Message);
        foreach (var problem in problems.Except(logged)) Console.WriteLine(problem);
        var source = Path.GetDirectoryName(ContentFolder.Find())!;
        var failed = scripts.Count(x => File.Exists(Path.Combine(source, x)) && !Succeeds(source, x));
        Console.WriteLine(problems.Count + failed == 0 ? "All content is right." : $"{problems.Count} problems above{(failed > 0 ? ", and those the other checks name" : "")}.");
        return problems.Count + failed == 0 ? 0 : 1;
    }

    /// <summary>What nothing else can be read without is the only problem then.</summary>
    static IEnumerable<string> ReadAll(App app)
    {
        try
        {
            ZentoriaGame.AddContent(app);
            return new ContentCheck(ContentLibrary.Current).FindProblems();
        }
        catch (ContentException e)
        {
            return [e.Message];
        }
    }

    public IEnumerable<string> FindProblems()
    {
        content.FaultOf = FaultOf;
        _ = content.Get<QuestBook>("quests/book").Quests;
        _ = content.Get<BattleBook>("battles/book").Battles;
        foreach (var name in WorldSystem.Instance.People.Names) _ = content.Find<NPCData>("people/" + name);
        var authored = content.CheckAll().Select(static x => x.Message);
        return [.. authored, .. TextElements(), .. Screens(), .. Unset(), .. Maps(), .. People()];
    }

    /// <summary>What a component cannot do without. Other templates are completed by those that use them.</summary>
    IEnumerable<string> Unset()
    {
        var nullability = new NullabilityInfoContext();
        var views = Directory.EnumerateFiles(Path.Combine(content.Folder, "templates", "views"), "*.xml").Select(static x => "views/" + Path.GetFileNameWithoutExtension(x));
        return from view in views
               from component in content.Get<Template>(view).Build().GetAllInChildren<Component>(includeInactive: true)
               from field in AuthoredFieldsOf(component.GetType())
               where field.GetValue(component) is null && nullability.Create(field).WriteState == NullabilityState.NotNull
               select $"content/templates/{view}.xml: {component.GetType().Name} on {component.Object.HierarchyName} needs '{char.ToLowerInvariant(field.Name[1])}{field.Name[2..]}'.";
    }

    static IEnumerable<FieldInfo> AuthoredFieldsOf(Type? type) => type == typeof(Component) || type is null ? []
        : type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(static x => x.IsDefined(typeof(AuthoredAttribute))).Concat(AuthoredFieldsOf(type.BaseType));

    string? FaultOf(object value) => value switch
    {
        GameText { IsInTable: true, Key: not "" } text when !text.Key.Contains('<') && !texts.Contains(text.Key) => $"there is no text '{text.Key}' in content/tables/texts.tsv.{ContentException.Suggest(text.Key, texts.Keys)}",
        Sprite sprite when sprite.Path != "" && !ArtLibrary.Instance.Exists(sprite.Path) => $"there is no drawing content/art/{sprite.Path}.svg.",
        _ => null,
    };

    /// <summary>Texts written as an element with a key and a dictionary.</summary>
    IEnumerable<string> TextElements() =>
        from file in Directory.EnumerateFiles(content.Folder, "*.xml", SearchOption.AllDirectories)
        where !file.Contains("node_modules")
        from element in XDocument.Load(file, LoadOptions.SetLineInfo).Descendants()
        where (element.Attribute("dictionary")?.Value == "texts" || element.Name == "TextLocalizer") && element.Attribute("key") is not null
        let key = element.Attribute("key")!.Value
        where key != "" && !key.Contains('<') && !texts.Contains(key)
        select new ContentException(Path.GetRelativePath(content.Folder, file), element, $"there is no text '{key}' in content/tables/texts.tsv.{ContentException.Suggest(key, texts.Keys)}").Message;

    /// <summary>A screen that nobody makes would open as nothing.</summary>
    IEnumerable<string> Screens()
    {
        var texts = ((string[])["assets", "templates", "scenes"]).SelectMany(x => Directory.EnumerateFiles(Path.Combine(content.Folder, x), "*.xml", SearchOption.AllDirectories))
            .Select(File.ReadAllText).ToArray();
        var unseen = from screen in XDocument.Load(Path.Combine(content.Folder, "assets", "screens.xml")).Root!.Elements("UIScreen")
                     let name = screen.Attribute("name")!.Value
                     where !texts.Any(x => x.Contains($"screen=\"screens/{name}\""))
                     select $"content/assets/screens.xml: nothing shows the screen '{name}'. Add a template with <UIScreenDisplayer screen=\"screens/{name}\" /> to content/templates/views.";
        return unseen.Concat(
               from file in Directory.EnumerateFiles(Path.Combine(content.Folder, "templates", "views"), "*.xml")
               where File.ReadAllText(file).Contains("<UIScreenDisplayer ")
               let name = "views/" + Path.GetFileNameWithoutExtension(file)
               where !texts.Any(x => x.Contains(name))
               select $"content/templates/{name}.xml shows a screen, but nobody makes it. Add '{name}' to the list in content/templates/scene/interface.xml.");
    }

    IEnumerable<string> Maps()
    {
        var scenes = content.Get<GameSceneList>("gameScenes/all");
        foreach (var name in WorldSystem.Instance.Maps.Names)
        {
            var map = WorldSystem.Instance.Maps.Load(name);
            if (!scenes.Exists(name)) yield return $"content/maps/{name}.map: the scene is missing in {sceneList}: as a SceneReferenceHolder, and in the list 'all'.";
            foreach (var exit in map.Rooms.SelectMany(static x => x.Areas).Where(x => x.Kind == MapAreaKind.Exit && !scenes.Exists(x.Scene!)))
                yield return $"content/maps/{name}.map: an exit leads to '{exit.Scene}', which is missing in {sceneList}: as a SceneReferenceHolder, and in the list 'all'.";
            foreach (var (at, seat) in HiddenBySeats(map))
                yield return $"content/maps/{name}.map: whoever is at {at.X:0.#} {-at.Y:0.#} stands in {seat} instead of sitting on it. Give one of them an 'order'.";
            if (map.Rooms.SelectMany(static x => x.Things).Any(static x => x.Layer != MapLayer.Flat && x.Places.Any(static y => y.File.Contains("cushion"))))
                yield return $"content/maps/{name}.map: whoever walks over a cushion would stand in it. Lay it 'flat'.";
            if (talks.PlaceOfScene(name) is not { } place) continue;
            foreach (var scene in place.Blocks.Where(IsPartOfTheStory))
                if (SpotOf(scene) is { } spot && map.SpotCalled(spot) is not null && !map.Rooms.SelectMany(static x => x.Areas).Any(x => x.Kind == MapAreaKind.Start && x.Name == spot))
                    yield return $"content/maps/{name}.map: the story waits for the scene '{scene.Key}', which nobody sees where it begins. Add 'start {spot}' with all the ground on which one comes there.";
            foreach (var talk in map.Rooms.SelectMany(static x => x.Things).SelectMany(static x => x.Talks).Distinct())
                if (place.Block(talk.Kind == "says" ? "bubbles" : talk.Kind, talk.Key) is null)
                    yield return $"content/maps/{name}.map: '{talk.Kind} {talk.Key}' has no block '== {(talk.Kind == "says" ? "bubbles" : talk.Kind)} {talk.Key}' in content/talks/{place.Key}.talk.";
        }
    }

    /// <summary>People whose legs a bench covers that they should be on.</summary>
    static IEnumerable<(Vector2 At, string Seat)> HiddenBySeats(MapScene map) =>
        from room in map.Rooms
        let seats = room.Things.Where(static x => x.Layer == MapLayer.Thing).SelectMany(static x => x.Places.Where(static y => seatNames.Any(y.File.Contains)), static (thing, place) => (place.File, place.At, Order: place.At.Y - thing.Nearer)).ToArray()
        from person in room.Spots.Select(static x => (x.At, Order: x.At.Y - x.Nearer)).Concat(room.Things.Where(static x => x.IsPasserBy).SelectMany(static x => x.Places, static (thing, place) => (place.At, Order: place.At.Y - thing.Nearer)))
        from seat in seats
        where Math.Abs(seat.At.X - person.At.X) < reachOfSeat && Math.Abs(seat.At.Y - person.At.Y) < reachOfSeat && seat.Order < person.Order
        select (person.At, seat.File);

    /// <summary>What has to be done before the story goes on.</summary>
    bool IsPartOfTheStory(TalkBlock block) => block.Kind == "scene" && block.Starts.Any(x => x is ["done", var key, ..] && content.Get<QuestBook>("quests/book").Quests.Any(quest => !quest.IsOptional && quest.GetObjective(key) is not null));

    static string? SpotOf(TalkBlock scene) => scene.When.SelectMany(static x => x.All).FirstOrDefault(static x => x[0] == "spot")?[1];

    /// <summary>Everybody with something to say stands on a spot, and has looks.</summary>
    IEnumerable<string> People()
    {
        var spots = WorldSystem.Instance.Maps.Names.Where(x => talks.PlaceOfScene(x) is not null)
            .SelectMany(x => WorldSystem.Instance.Maps.Load(x).AllSpots().Select(spot => (talks.PlaceOfScene(x)!.Key, spot.Spot)))
            .ToLookup(static x => (x.Key, x.Spot.Name.Split('/')[0]), static x => x.Spot);
        foreach (var place in talks.Places)
            foreach (var person in place.Blocks.Where(static x => x is { Kind: "person", Options: ["at", not "gift"] }))
            {
                var here = spots[(place.Key, person.Options[1])].ToArray();
                if (here.Length == 0)
                    yield return $"content/talks/{place.Key}.talk: {person.Key} is at '{person.Options[1]}', but no map of the place has a spot of this name.";
                else if (!here.Any(x => x.Hidden || HasLooks(x.LooksAs ?? person.Key)) && !HasLooks(person.Key))
                    yield return $"content/art/people/cast.tsv: {person.Key} has no looks. Add rows, or write 'as SOMEBODY' behind the spot '{here[0].Name}'.";
            }
    }

    static bool HasLooks(string who) => WorldSystem.Instance.People.Look(who) is not null || MapPeople.DrawingOf(who) is not null;

    static bool Succeeds(string source, string script)
    {
        foreach (var python in (string[])["python3", "python"])
        {
            try
            {
                using var check = Process.Start(new ProcessStartInfo(python, script) { WorkingDirectory = source })!;
                check.WaitForExit();
                return check.ExitCode == 0;
            }
            catch (System.ComponentModel.Win32Exception) { }
        }
        Console.WriteLine($"{script} was left out: it needs Python 3.");
        return true;
    }
}
