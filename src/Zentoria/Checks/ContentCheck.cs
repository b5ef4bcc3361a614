using System.Xml.Linq;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Characters;

namespace Zentoria.Checks;

/// <summary>
/// Reads everything authored and follows every name to where it leads. Each problem says where it is and what to add where.
/// </summary>
public sealed class ContentCheck(ContentLibrary content)
{
    /// <summary>What is wrong, also with what only the programs in <c>tools</c> know about.</summary>
    public static int Run(App app)
    {
        var problems = ReadAll(app);
        var logged = (app.Services.Find<ContentLibrary>()?.Problems ?? []).Select(static x => x.Message);
        foreach (var problem in problems.Except(logged)) Console.WriteLine(problem);
        var othersFindNothing = ToolChecks.FindNothing(Path.GetDirectoryName(ContentFolder.Find())!);
        if (problems.Length == 0 && othersFindNothing)
        {
            Console.WriteLine("All content is right.");
            return 0;
        }
        Console.WriteLine($"{problems.Length} problems above{(othersFindNothing ? "" : ", and those the other checks name")}.");
        return 1;
    }

    /// <summary>What nothing else can be read without is the only problem then.</summary>
    static string[] ReadAll(App app)
    {
        try
        {
            ZentoriaGame.AddContent(app);
            var problems = new ContentCheck(ContentLibrary.Current).FindProblems().ToArray();
            return problems.Length > 0 ? problems : OfTasks(app);
        }
        catch (ContentException e)
        {
            return [e.Message];
        }
    }

    /// <summary>Only a running game knows how the story stands, and only content without faults runs.</summary>
    static string[] OfTasks(App app)
    {
        app.Services.Add<ILogListener>(new FaultsOnly());
        app.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        app.RunFrame(0);
        return [.. new TaskCheck(ContentLibrary.Current).FindProblems()];
    }

    /// <summary>The terminal shows nothing else then.</summary>
    sealed class FaultsOnly : ILogListener
    {
        public void Hear(LogMessage message) { }
    }

    public IEnumerable<string> FindProblems()
    {
        var texts = new TextCheck(content);
        return
        [
            .. texts.FindUnreadable(),
            .. Load(texts),
            .. texts.FindMissing(),
            .. new SaveCheck(content).FindProblems(),
            .. new ScreenCheck(content).FindProblems(),
            .. new MapCheck(content).FindProblems(),
            .. new PlaceCheck(content).FindProblems(),
            .. new PeopleCheck(content).FindProblems(),
            .. SkinLibrary.Instance.Undrawn.Select(static x => $"content/art/ui/skins.tsv: there is no drawing '{x}'."),
            .. MistakenSounds(),
        ];
    }

    /// <summary>Whatever is loaded checks itself.</summary>
    IEnumerable<string> Load(TextCheck texts)
    {
        content.FaultOf = value => texts.FaultOf(value) ?? FaultOf(value);
        _ = content.Get<QuestBook>("quests/book").Quests;
        _ = content.Get<BattleBook>("battles/book").Battles;
        TextLooks.Instance.ReadAll();
        foreach (var name in WorldSystem.Instance.People.Names) _ = content.Find<NPCData>("people/" + name);
        return content.CheckAll().Select(static x => x.Message);
    }

    IEnumerable<string> MistakenSounds() =>
        from sound in XDocument.Load(Path.Combine(content.Folder, "assets", "sounds.xml")).Root!.Elements("GameSound")
        let name = sound.Attribute("name")?.Value
        let clip = sound.Attribute("value")?.Value
        where Path.GetFileName(clip) != name
        select $"content/assets/sounds.xml: the sound '{name}' plays '{clip}'. Each has the name of what it plays.";

    static string? FaultOf(object value) => value switch
    {
        Sprite { Path: not "" } sprite when !ArtLibrary.Instance.Exists(sprite.Path) => $"there is no drawing content/art/{sprite.Path}.svg.",
        AssetReferenceAudio { IsSet: true } x when AudioLibrary.Current.Find(x.Address) is null => $"there is no sound content/audio/{x.Address}.opus.",
        _ => null,
    };
}
