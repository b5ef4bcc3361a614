using System.Xml.Linq;
using Zentoria.Save.Holders;

namespace Zentoria.Checks;

/// <summary>The part of <see cref="ContentCheck"/> about journeys: whoever keeps something of one has a file of its own, and is loaded.</summary>
sealed class SaveCheck(ContentLibrary content)
{
    public IEnumerable<string> FindProblems()
    {
        var loaded = content.Get<SaveDataList>("saves/all").Value.Select(static x => x.Name).ToHashSet();
        var savedTo = new HashSet<string>();
        foreach (var (file, holder) in Holders())
        {
            var name = holder.Attribute("name")?.Value;
            var target = holder.Attribute("saveFileName")!.Value;
            if (name is null || !loaded.Contains(name))
                yield return Fault($"'{name}' is never loaded. Add it to the list 'all' in content/assets/saves.xml.");
            if (!savedTo.Add(target))
                yield return Fault($"another one saves to '{target}', too. Give '{name}' a 'saveFileName' of its own.");

            string Fault(string message) => new ContentException(file, holder, message).Message;
        }
    }

    IEnumerable<(string File, XElement Holder)> Holders() =>
        from file in Directory.EnumerateFiles(Path.Combine(content.Folder, "assets"), "*.xml", SearchOption.AllDirectories)
        from element in XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements()
        where element.Attribute("saveFileName") is not null
        select (Path.GetRelativePath(content.Folder, file), element);
}
