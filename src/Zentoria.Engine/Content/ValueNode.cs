using System.Reflection;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Content;

/// <summary>The objects of one copy that is being built, in the order of its plan.</summary>
sealed class BuiltObjects(SceneObject[] objects)
{
    public SceneObject this[ObjectNode node] => objects[node.Index];
}

/// <summary>One authored value; lists and records are made anew for every copy.</summary>
abstract class ValueNode
{
    public abstract object? Make(BuiltObjects? built);
}

sealed class ConstantNode(object? value) : ValueNode
{
    public override object? Make(BuiltObjects? built) => value;
}

sealed class RecordNode(Type type, List<(FieldInfo Field, ValueNode Value)> fields) : ValueNode
{
    public override object Make(BuiltObjects? built)
    {
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var (field, value) in fields) field.SetValue(record, value.Make(built));
        return record;
    }
}

/// <summary>A positional record, made through its constructor.</summary>
sealed class PositionalNode(ConstructorInfo constructor, ValueNode?[] arguments) : ValueNode
{
    readonly object?[] defaults = Array.ConvertAll(constructor.GetParameters(), static x =>
        x.HasDefaultValue ? x.DefaultValue : x.ParameterType.IsValueType ? Activator.CreateInstance(x.ParameterType) : null);

    public override object Make(BuiltObjects? built)
    {
        var values = new object?[arguments.Length];
        for (var i = 0; i < values.Length; i++) values[i] = arguments[i] is { } given ? given.Make(built) : defaults[i];
        return constructor.Invoke(values);
    }
}

sealed class ListNode(Type listType, Type itemType, List<ValueNode> items) : ValueNode
{
    public override object Make(BuiltObjects? built)
    {
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i].Make(built), i);
        return listType.IsAssignableFrom(array.GetType()) ? array : Activator.CreateInstance(listType, array)!;
    }
}

sealed class OptionalNode(Type type, ValueNode value) : ValueNode
{
    public override object Make(BuiltObjects? built) => Activator.CreateInstance(type, true, value.Make(built))!;
}

/// <summary><c>#Name</c>: an object of the same file, its transform, or a component on it.</summary>
sealed class ReferenceNode(NameScope scope, string name, Type type, Func<string, ContentException> problem) : ValueNode
{
    public override object Make(BuiltObjects? built)
    {
        if (built is null) throw problem($"'#{name}' points into a scene; data assets cannot.");
        if (!scope.TryFind(name, out var node, out var reason)) throw problem(reason);
        var target = built[node];
        if (type.IsInstanceOfType(target)) return target;
        if (type.IsInstanceOfType(target.Transform)) return target.Transform;
        foreach (var component in target.Components)
            if (type.IsInstanceOfType(component)) return component;
        throw problem($"the object '{name}' has no {type.Name}.");
    }
}
