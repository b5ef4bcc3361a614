using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Content;

/// <summary>Turns the objects of a template or scene file into a plan. <c>use</c> starts from another template.</summary>
sealed class TemplateReader
{
    readonly ContentLibrary library;
    readonly string file;
    readonly NameScope scope = new();
    readonly ValueReader values;

    TemplateReader(ContentLibrary library, string file)
    {
        this.library = library;
        this.file = file;
        values = new ValueReader(library, file, scope);
    }

    public static List<ObjectNode> ReadScene(ContentLibrary library, string file, XElement root) =>
        new TemplateReader(library, file).ReadObjects(root);

    public static ObjectNode ReadTemplate(ContentLibrary library, string file, XElement root, int depth = 0)
    {
        var reader = new TemplateReader(library, file);
        var objects = root.Elements().ToList();
        if (root.Attribute("use") is { } use)
        {
            var node = reader.Used(use, depth) ?? new ObjectNode(file);
            reader.scope.Add(node.Name, node);
            foreach (var element in objects) reader.ReadInto(node, element, depth);
            return node;
        }
        if (objects is [{ Name.LocalName: "Object" } only]) return reader.ReadObject(only, null, depth);
        reader.values.Report(root, "a template holds exactly one <Object>.");
        return new ObjectNode(file);
    }

    List<ObjectNode> ReadObjects(XElement root)
    {
        var nodes = new List<ObjectNode>();
        foreach (var element in root.Elements())
        {
            if (element.Name.LocalName == "Object") nodes.Add(ReadObject(element, null, 0));
            else values.Report(element, $"a scene holds only <Object>, not <{element.Name.LocalName}>.");
        }
        return nodes;
    }

    ObjectNode ReadObject(XElement element, ObjectNode? known, int depth)
    {
        var name = element.Attribute("name")?.Value;
        var node = known ?? (element.Attribute("use") is { } use ? Used(use, depth) : null) ?? new ObjectNode(name ?? "Object");
        if (name is not null)
        {
            node.Name = name;
            scope.Add(name, node);
        }
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName is not ("name" or "use")) ReadAttribute(node, attribute);
        foreach (var child in element.Elements()) ReadInto(node, child, depth);
        return node;
    }

    void ReadInto(ObjectNode node, XElement element, int depth)
    {
        if (element.Name.LocalName == "Object")
        {
            var known = node.Children.Find(x => x.Name == element.Attribute("name")?.Value && !writtenHere.Contains(x));
            if (known is null) CheckName(node, element);
            var child = ReadObject(element, known, depth);
            writtenHere.Add(child);
            if (known is null) node.Children.Add(child);
            return;
        }
        ReadComponent(node, element);
    }

    readonly HashSet<ObjectNode> writtenHere = [];

    /// <summary>A misspelt name would make a new object where one of the template was meant.</summary>
    void CheckName(ObjectNode node, XElement element)
    {
        if (element.Attribute("name")?.Value is not { } name || element.Attribute("use") is not null || element.Attribute("rect") is not null) return;
        var meant = ContentException.Suggest(name, node.Children.Where(x => !writtenHere.Contains(x)).Select(static x => x.Name));
        if (meant != "") values.Report(element, $"'{node.Name}' has no '{name}' to change.{meant}");
    }

    void ReadComponent(ObjectNode node, XElement element)
    {
        var type = library.Types.Find(element.Name.LocalName, typeof(Component), out var problem);
        if (problem is not null)
        {
            values.Report(element, problem);
            return;
        }
        var component = node.Components.Find(x => x.Type == type && !ReferenceEquals(x.WrittenIn, scope));
        if (component is null) node.Components.Add(component = new ComponentNode(type, scope));
        component.WrittenIn = scope;
        if (element.Attribute("enabled") is { } enabled) component.Enabled = bool.Parse(enabled.Value);
        values.ReadFields(element, type, (field, value) => component.Fields[field] = value, "enabled");
    }

    void ReadAttribute(ObjectNode node, XAttribute attribute)
    {
        var text = attribute.Value;
        try
        {
            switch (attribute.Name.LocalName)
            {
                case "tag": node.Tag = text; break;
                case "layer": node.Layer = int.Parse(text, CultureInfo.InvariantCulture); break;
                case "active": node.Active = bool.Parse(text); break;
                case "rect":
                    node.MakeTransform = static x => new RectTransform(x);
                    Place(RectSettings.Parse(text), static (x, v) => ((RectTransform)x).Apply(v));
                    break;
                case "at": Place(Vector(text), static (x, v) => x.LocalPosition = v); break;
                case "scale": Place(Vector(text, 1), static (x, v) => x.LocalScale = v); break;
                case "rotation": Place(AuthoredNumber.Read<float>(text), static (x, v) => x.LocalRotation = v); break;
                default:
                    values.Report(attribute, $"an object has no '{attribute.Name}'; it has name, use, tag, layer, active, rect, at, scale, rotation.");
                    break;
            }
        }
        catch (FormatException e)
        {
            values.Report(attribute, e.Message);
        }

        void Place<T>(T value, Action<Transform, T> place) => node.Placement.Add(x => place(x, value));
    }

    static Vector3 Vector(string text, float fill = 0)
    {
        var parts = Array.ConvertAll(text.Split(','), AuthoredNumber.Read<float>);
        return parts.Length switch
        {
            1 => new Vector3(parts[0], parts[0], fill),
            2 => new Vector3(parts[0], parts[1], fill),
            3 => new Vector3(parts[0], parts[1], parts[2]),
            _ => throw new FormatException($"'{text}' must be one to three numbers with ',' between them."),
        };
    }

    ObjectNode? Used(XAttribute use, int depth)
    {
        if (depth > 20)
        {
            values.Report(use, $"'{use.Value}' uses itself.");
            return null;
        }
        if (library.FindFile(use.Value) is { } found && library.Parse(found) is { Name.LocalName: "Template" } root)
            return ReadTemplate(library, found, root, depth + 1);
        values.Report(use, $"there is no template '{use.Value}'.");
        return null;
    }
}
