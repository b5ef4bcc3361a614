using System.Diagnostics;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Save.Holders;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria;

/// <summary>
/// Reads everything authored and follows every name to where it leads. Each problem says where it is and what to add where.
/// </summary>
public sealed class ContentCheck(ContentLibrary content)
{
    static readonly string[] scripts = ["tools/tables/check.py", "tools/talks/check.py", "tools/talks/check.py stale"];

    readonly GameTextDictionaryVariable texts = content.Get<GameTextDictionaryVariable>("texts");

    /// <summary>What is wrong, also with what only the programs in <c>tools</c> know about.</summary>
    public static int Run(App app)
    {
        var problems = ReadAll(app).ToList();
        var logged = (app.Services.Find<ContentLibrary>()?.Problems ?? []).Select(static x => x.Message);
        foreach (var problem in problems.Except(logged)) Console.WriteLine(problem);
        var source = Path.GetDirectoryName(ContentFolder.Find())!;
        var failed = scripts.Count(x => File.Exists(Path.Combine(source, x.Split(' ')[0])) && !Succeeds(source, x));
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
        return [.. Encodings(), .. authored, .. TextElements(), .. TextsOfCode(), .. Saves(), .. Screens(), .. Unset(), .. new WorldCheck(content).FindProblems()];
    }

    /// <summary>Saved in the alphabet of one country, a file has lost every letter that others write otherwise.</summary>
    IEnumerable<string> Encodings() =>
        from kind in (string[])["*.tsv", "*.txt", "*.talk", "*.map", "*.xml"]
        from file in Directory.EnumerateFiles(content.Folder, kind, SearchOption.AllDirectories)
        where !file.Contains("node_modules")
        let text = Encoding.UTF8.GetString(File.ReadAllBytes(file))
        let lost = text.IndexOf('\uFFFD')
        where lost >= 0
        select $"content/{Path.GetRelativePath(content.Folder, file).Replace('\\', '/')}, line {text.AsSpan(0, lost).Count('\n') + 1}: a letter cannot be read. Save the file as UTF-8.";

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

    /// <summary>Texts that the program asks for, by whole keys or by keys made of names.</summary>
    IEnumerable<string> TextsOfCode()
    {
        var groups = texts.Keys.Where(static x => x.Contains('/') && char.IsUpper(x[0])).Select(static x => x.Split('/')[0]).ToHashSet();
        var plan = content.Get<QuestBook>("quests/book");
        var places = plan.Quests.SelectMany(static x => x.GetObjectives()).Select(x => plan.PlanOf(x)?.Place).Where(static x => x is not (null or "")).Distinct();
        return WorldSystem.Instance.People.Elements.Select(static x => (Key: "Clothes/" + x.Name, Table: "clothes", Who: "content/art/people/elements.tsv"))
            .Concat(places.Select(static x => (Key: "Place/" + x, Table: "texts", Who: "content/talks/quests.tsv")))
            .Concat(WordsOfCode().Where(x => x.Split('/') is [var group, .., not ""] && groups.Contains(group)).Select(static x => (Key: x, Table: "texts", Who: "the program")))
            .Where(x => !texts.Contains(x.Key))
            .Select(x => $"content/tables/{x.Table}.tsv: {x.Who} needs a text '{x.Key}'. Add a row.{ContentException.Suggest(x.Key, texts.Keys)}");
    }

    static IEnumerable<string> WordsOfCode()
    {
        using var file = new PEReader(File.OpenRead(typeof(ContentCheck).Assembly.Location));
        var program = file.GetMetadataReader();
        for (var word = program.GetNextHandle(MetadataTokens.UserStringHandle(0)); !word.IsNil; word = program.GetNextHandle(word)) yield return program.GetUserString(word);
    }

    /// <summary>Whoever keeps something of a journey has a file of its own, and is loaded.</summary>
    IEnumerable<string> Saves()
    {
        var loaded = content.Get<SaveDataList>("saves/all").Value;
        var holders = (from file in Directory.EnumerateFiles(Path.Combine(content.Folder, "assets"), "*.xml", SearchOption.AllDirectories)
                       from element in XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements()
                       where element.Attribute("saveFileName") is not null
                       select (File: Path.GetRelativePath(content.Folder, file), Element: element, Name: element.Attribute("name")?.Value, Saved: element.Attribute("saveFileName")!.Value)).ToArray();
        var forgotten = holders.Where(x => !loaded.Any(y => y.Name == x.Name)).Select(static x => new ContentException(x.File, x.Element, $"'{x.Name}' is never loaded. Add it to the list 'all' in content/assets/saves.xml."));
        var shared = holders.GroupBy(static x => x.Saved).SelectMany(static x => x.Skip(1)).Select(static x => new ContentException(x.File, x.Element, $"another one saves to '{x.Saved}', too. Give '{x.Name}' a 'saveFileName' of its own."));
        return forgotten.Concat(shared).Select(static x => x.Message);
    }

    /// <summary>A screen that nobody makes would open as nothing.</summary>
    IEnumerable<string> Screens()
    {
        var texts = ((string[])["assets", "templates", "scenes"]).SelectMany(x => Directory.EnumerateFiles(Path.Combine(content.Folder, x), "*.xml", SearchOption.AllDirectories))
            .Select(File.ReadAllText).ToArray();
        var unseen = from screen in XDocument.Load(Path.Combine(content.Folder, "assets", "screens.xml")).Root!.Elements("UIScreen")
                     let name = screen.Attribute("name")!.Value
                     where !texts.Any(x => x.Contains($"screen=\"screens/{name}\""))
                     select $"content/assets/screens.xml: nothing shows the screen '{name}'. Add a template with <UIScreenDisplayer screen=\"screens/{name}\" /> to content/templates/views.";
        var code = WordsOfCode().ToHashSet();
        var unopened = from screen in XDocument.Load(Path.Combine(content.Folder, "assets", "screens.xml")).Root!.Elements("UIScreen")
                       let name = screen.Attribute("name")!.Value
                       where screen.Attribute("layer")?.Value == "layers/fullScreen" && !code.Contains("screens/" + name)
                       where !texts.Any(x => Regex.IsMatch(x, $"(?<!<UIScreenDisplayer )\\b\\w+=\"([^\"]* )?screens/{name}[ \"]"))
                       select $"content/assets/screens.xml: nothing opens the screen '{name}'. Add a button with <OpenScreenButton screen=\"screens/{name}\" />, such as a ui/tile in content/templates/views/menu.xml.";
        return unseen.Concat(unopened).Concat(
               from file in Directory.EnumerateFiles(Path.Combine(content.Folder, "templates", "views"), "*.xml")
               where File.ReadAllText(file).Contains("<UIScreenDisplayer ")
               let name = "views/" + Path.GetFileNameWithoutExtension(file)
               where !texts.Any(x => x.Contains(name))
               select $"content/templates/{name}.xml shows a screen, but nobody makes it. Add '{name}' to the list in content/templates/scene/interface.xml.");
    }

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
