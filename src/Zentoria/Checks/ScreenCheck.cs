using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Zentoria.Checks;

/// <summary>The part of <see cref="ContentCheck"/> about screens: each is made, shown and opened, and complete.</summary>
sealed class ScreenCheck(ContentLibrary content)
{
    const string screenList = "content/assets/screens.xml";

    readonly NullabilityInfoContext nullability = new();

    /// <summary>Everything that can mention a screen or a view.</summary>
    readonly string[] authored =
    [
        .. from folder in (string[])["assets", "templates", "scenes"]
           from file in Directory.EnumerateFiles(Path.Combine(content.Folder, folder), "*.xml", SearchOption.AllDirectories)
           select File.ReadAllText(file),
    ];

    readonly XElement[] screens = [.. XDocument.Load(Path.Combine(content.Folder, "assets", "screens.xml")).Root!.Elements("UIScreen")];

    readonly string[] views =
    [
        .. from file in Directory.EnumerateFiles(Path.Combine(content.Folder, "templates", "views"), "*.xml")
           select "views/" + Path.GetFileNameWithoutExtension(file),
    ];

    public IEnumerable<string> FindProblems() => [.. NeverShown(), .. NeverOpened(), .. NeverMade(), .. Incomplete()];

    IEnumerable<string> NeverShown() =>
        from name in screens.Select(NameOf)
        where !IsAuthored($"screen=\"screens/{name}\"")
        select $"{screenList}: nothing shows the screen '{name}'. "
            + $"Add a template with <UIScreenDisplayer screen=\"screens/{name}\" /> to content/templates/views.";

    IEnumerable<string> NeverOpened()
    {
        var program = ProgramTexts.ReadAll().ToHashSet();
        foreach (var name in screens.Where(static x => x.Attribute("layer")?.Value == "layers/fullScreen").Select(NameOf))
        {
            var opener = new Regex($"(?<!<UIScreenDisplayer )\\b\\w+=\"([^\"]* )?screens/{name}[ \"]");
            if (!program.Contains("screens/" + name) && !authored.Any(opener.IsMatch))
                yield return $"{screenList}: nothing opens the screen '{name}'. "
                    + $"Add a button with <OpenScreenButton screen=\"screens/{name}\" />, such as a ui/tile in content/templates/views/menu.xml.";
        }
    }

    IEnumerable<string> NeverMade() =>
        from view in views
        where File.ReadAllText(Path.Combine(content.Folder, "templates", view + ".xml")).Contains("<UIScreenDisplayer ") && !IsAuthored(view)
        select $"content/templates/{view}.xml shows a screen, but nobody makes it. Add '{view}' to the list in content/templates/scene/interface.xml.";

    /// <summary>What a component cannot do without. Other templates are completed by those that use them.</summary>
    IEnumerable<string> Incomplete() =>
        from view in views
        from component in content.Get<Template>(view).Build().GetAllInChildren<Component>(includeInactive: true)
        from field in AuthoredFieldsOf(component.GetType())
        where field.GetValue(component) is null && nullability.Create(field).WriteState == NullabilityState.NotNull
        let name = char.ToLowerInvariant(field.Name[1]) + field.Name[2..]
        select $"content/templates/{view}.xml: {component.GetType().Name} on {component.Object.HierarchyName} needs '{name}'.";

    static IEnumerable<FieldInfo> AuthoredFieldsOf(Type type)
    {
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.IsDefined(typeof(AuthoredAttribute))) yield return field;
    }

    bool IsAuthored(string text) => authored.Any(x => x.Contains(text));

    static string NameOf(XElement screen) => screen.Attribute("name")!.Value;
}
