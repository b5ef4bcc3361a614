using System.Text;
using System.Xml.Linq;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.World;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Checks;

/// <summary>The part of <see cref="ContentCheck"/> about what is written: it can be read, and whatever is asked for is there.</summary>
sealed class TextCheck(ContentLibrary content)
{
    static readonly string[] written = ["*.tsv", "*.txt", "*.talk", "*.map", "*.xml"];

    readonly GameTextDictionaryVariable texts = content.Get<GameTextDictionaryVariable>("texts");

    /// <summary>Saved in the alphabet of one country, a file has lost every letter that others write otherwise.</summary>
    public IEnumerable<string> FindUnreadable()
    {
        foreach (var file in written.SelectMany(FilesLike))
        {
            var text = Encoding.UTF8.GetString(File.ReadAllBytes(file));
            var lost = text.IndexOf('\uFFFD');
            if (lost < 0) continue;
            var name = Path.GetRelativePath(content.Folder, file).Replace('\\', '/');
            yield return $"content/{name}, line {text.AsSpan(0, lost).Count('\n') + 1}: a letter cannot be read. Save the file as UTF-8.";
        }
    }

    public string? FaultOf(object value) => value is GameText { IsInTable: true } text && IsMissing(text.Key) ? Missing(text.Key) : null;

    public IEnumerable<string> FindMissing() => [.. OfElements(), .. OfNames()];

    /// <summary>Texts written as an element with a key and a dictionary, and how texts look.</summary>
    IEnumerable<string> OfElements()
    {
        foreach (var file in FilesLike("*.xml"))
            foreach (var element in XDocument.Load(file, LoadOptions.SetLineInfo).Descendants())
            {
                var isText = element.Attribute("dictionary")?.Value == "texts" || element.Name == "TextLocalizer";
                if (isText && element.Attribute("key")?.Value is { } key && IsMissing(key))
                    yield return Fault(Missing(key));
                if (element.Name == "Text" && element.Attribute("style")?.Value is { } look && !TextLooks.Instance.Names.Contains(look))
                    yield return Fault($"no text looks like '{look}' in content/text/looks.tsv.{ContentException.Suggest(look, TextLooks.Instance.Names)}");

                string Fault(string what) => new ContentException(Path.GetRelativePath(content.Folder, file), element, what).Message;
            }
    }

    /// <summary>Texts whose keys are made of names, and those that the program asks for.</summary>
    IEnumerable<string> OfNames()
    {
        var clothes = WorldSystem.Instance.People.Elements.Select(static x => "Clothes/" + x.Name);
        var places = PlacesOfQuests().Select(static x => "Place/" + x);
        return
        [
            .. Needed("content/art/people/elements.tsv", "clothes", clothes),
            .. Needed("content/talks/quests.tsv", "texts", places),
            .. Needed("the program", "texts", KeysInProgram()),
        ];
    }

    IEnumerable<string> Needed(string who, string table, IEnumerable<string> keys) =>
        from key in keys
        where !texts.Contains(key)
        select $"content/tables/{table}.tsv: {who} needs a text '{key}'. Add a row.{ContentException.Suggest(key, texts.Keys)}";

    IEnumerable<string> PlacesOfQuests()
    {
        var book = content.Get<QuestBook>("quests/book");
        var places = book.Quests.SelectMany(static x => x.GetObjectives()).Select(x => book.PlanOf(x)?.Place);
        return places.OfType<string>().Where(static x => x != "").Distinct();
    }

    /// <summary>What begins like a key of the table is one.</summary>
    IEnumerable<string> KeysInProgram()
    {
        var groups = texts.Keys.Where(static x => x.Contains('/') && char.IsUpper(x[0])).Select(static x => x.Split('/')[0]).ToHashSet();
        return ProgramTexts.ReadAll().Where(x => x.Split('/') is [var group, .., not ""] && groups.Contains(group));
    }

    bool IsMissing(string key) => key != "" && !key.Contains('<') && !texts.Contains(key);

    string Missing(string key) => $"there is no text '{key}' in content/tables/texts.tsv.{ContentException.Suggest(key, texts.Keys)}";

    IEnumerable<string> FilesLike(string pattern) =>
        Directory.EnumerateFiles(content.Folder, pattern, SearchOption.AllDirectories).Where(static x => !x.Contains("node_modules"));
}
