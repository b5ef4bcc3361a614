using System.Reflection;
using System.Xml.Linq;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Content;

/// <summary>Reads authored values of one file. What is wrong is reported and left out, the rest still loads.</summary>
sealed class ValueReader(ContentLibrary library, string file, NameScope scope)
{
    public ContentException Problem(XObject at, string message) => new(file, at, message);

    public void Report(XObject at, string message) => library.Report(Problem(at, message));

    /// <summary>Everything an element says about the fields of a component, asset or record.</summary>
    public void ReadFields(XElement element, Type type, Action<FieldInfo, ValueNode> set, params ReadOnlySpan<string> ownAttributes)
    {
        var fields = AuthoredFields.Of(type);
        foreach (var attribute in element.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (ownAttributes.Contains(name)) continue;
            if (Find(fields, name, attribute, type) is { } field && ReadText(attribute.Value, field.FieldType, attribute) is { } value) set(field, value);
        }
        foreach (var child in element.Elements())
            if (Find(fields, child.Name.LocalName, child, type) is { } field && ReadElement(child, field.FieldType) is { } value) set(field, value);
    }

    FieldInfo? Find(Dictionary<string, FieldInfo> fields, string name, XObject at, Type type)
    {
        if (fields.TryGetValue(name, out var field)) return field;
        Report(at, $"{type.Name} has no field '{name}'.{ContentException.Suggest(name, fields.Keys)}");
        return null;
    }

    public ValueNode? ReadText(string text, Type type, XObject at)
    {
        if (OptionalOf(type) is { } inner) return ReadText(text, inner, at) is { } value ? new OptionalNode(type, value) : null;
        if (type == typeof(Action)) return new CallNode(this, scope, text, at);
        if (text is ['#', ..] && IsSceneReference(type)) return new ReferenceNode(scope, text[1..], type, message => Problem(at, message));
        if (typeof(DataAsset).IsAssignableFrom(type)) return text == "" ? null : ReadAsset(text, type, at);
        if (ItemOf(type) is { } item) return ReadItems(text, type, item, at);
        if (type.IsInterface) return text == "" ? null : ReadAsset(text, type, at);
        try
        {
            if (TextValues.TryRead(type, text, out var value))
            {
                if (value is not null && library.FaultOf?.Invoke(value) is { } fault) Report(at, fault);
                return new ConstantNode(value);
            }
            Report(at, $"a {type.Name} cannot be written as text; write it as an element of its own.");
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException or TargetInvocationException)
        {
            var reason = (e.InnerException ?? e).Message;
            Report(at, type.IsEnum ? reason : $"'{text}' is no {type.Name}: {reason}");
        }
        return null;
    }

    ConstantNode? ReadAsset(string path, Type type, XObject at)
    {
        var asset = library.Find(path, type, out var reason);
        if (asset is not null) return new ConstantNode(asset);
        Report(at, reason);
        return null;
    }

    ListNode ReadItems(string text, Type type, Type item, XObject at)
    {
        var parts = text.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries);
        return new ListNode(type, item, parts.Select(x => ReadText(x, item, at)).OfType<ValueNode>().ToList());
    }

    ValueNode? ReadElement(XElement element, Type type)
    {
        if (OptionalOf(type) is { } inner) return ReadElement(element, inner) is { } value ? new OptionalNode(type, value) : null;
        if (ItemOf(type) is { } item)
            return element.HasElements
                ? new ListNode(type, item, element.Elements().Select(x => ReadRecord(x, item)).OfType<ValueNode>().ToList())
                : ReadItems(element.Value, type, item, element);
        if (element is { HasElements: false, HasAttributes: false }) return ReadText(element.Value.Trim(), type, element);
        if (!element.HasAttributes && element.Elements().Count() == 1 && IsClass(element.Elements().First()))
            return ReadRecord(element.Elements().First(), type);
        return ReadRecordOf(element, type);
    }

    /// <summary>A list item: an element named by its class, or <c>&lt;item&gt;</c> for plain values.</summary>
    ValueNode? ReadRecord(XElement element, Type fits)
    {
        if (!IsClass(element))
            return element is { HasElements: false, HasAttributes: false } ? ReadText(element.Value, fits, element) : ReadRecordOf(element, fits);
        var type = library.Types.Find(element.Name.LocalName, fits, out var problem);
        if (problem is null) return ReadRecordOf(element, type);
        Report(element, problem);
        return null;
    }

    ValueNode? ReadRecordOf(XElement element, Type type)
    {
        if (type.IsAbstract)
        {
            Report(element, $"{type.Name} has several kinds; name one: {string.Join(", ", library.Types.All(type).Select(static x => x.Name))}.");
            return null;
        }
        var constructors = type.GetConstructors();
        if (type.IsValueType || constructors.Any(static x => x.GetParameters().Length == 0) || constructors.Length == 0)
        {
            if (AuthoredFields.Of(type).Count > 0 || constructors.Length == 0)
            {
                var fields = new List<(FieldInfo, ValueNode)>();
                ReadFields(element, type, (field, value) => fields.Add((field, value)));
                return new RecordNode(type, fields);
            }
        }
        return ReadPositional(element, constructors.MaxBy(static x => x.GetParameters().Length)!);
    }

    PositionalNode ReadPositional(XElement element, ConstructorInfo constructor)
    {
        var parameters = constructor.GetParameters();
        var values = new ValueNode?[parameters.Length];
        foreach (var attribute in element.Attributes())
            if (IndexOf(attribute.Name.LocalName, attribute) is var i and >= 0) values[i] = ReadText(attribute.Value, parameters[i].ParameterType, attribute);
        foreach (var child in element.Elements())
            if (IndexOf(child.Name.LocalName, child) is var i and >= 0) values[i] = ReadElement(child, parameters[i].ParameterType);
        return new PositionalNode(constructor, values);

        int IndexOf(string name, XObject at)
        {
            var index = Array.FindIndex(parameters, x => string.Equals(x.Name, name, StringComparison.OrdinalIgnoreCase));
            if (index < 0)
                Report(at, $"{constructor.DeclaringType!.Name} has no field '{name}'.{ContentException.Suggest(name, parameters.Select(static x => x.Name!))}");
            return index;
        }
    }

    static bool IsClass(XElement element) => char.IsUpper(element.Name.LocalName[0]);

    static bool IsSceneReference(Type type) =>
        type.IsInterface || typeof(Component).IsAssignableFrom(type) || typeof(Transform).IsAssignableFrom(type) || type == typeof(SceneObject);

    static Type? OptionalOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Optional<>) ? type.GetGenericArguments()[0] : null;

    static Type? ItemOf(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        if (!type.IsGenericType) return null;
        var definition = type.GetGenericTypeDefinition();
        return definition == typeof(List<>) || definition == typeof(IReadOnlyList<>) || definition == typeof(IEnumerable<>) || definition == typeof(HashSet<>)
            ? type.GetGenericArguments()[0]
            : null;
    }
}
