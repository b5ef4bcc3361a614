using System.Reflection;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Content;

/// <summary>One object of a template's plan.</summary>
sealed class ObjectNode(string name)
{
    public string Name { get; set; } = name;
    public string? Tag { get; set; }
    public int? Layer { get; set; }
    public bool? Active { get; set; }
    public Func<SceneObject, Transform>? MakeTransform { get; set; }
    public List<Action<Transform>> Placement { get; } = [];
    public List<ComponentNode> Components { get; } = [];
    public List<ObjectNode> Children { get; } = [];

    /// <summary>Its place in the flat plan.</summary>
    public int Index { get; set; }
}

/// <summary>One component of a plan; the file that last changed it may not change it twice.</summary>
sealed class ComponentNode(Type type, NameScope writtenIn)
{
    public Type Type { get; } = type;
    public NameScope WrittenIn { get; set; } = writtenIn;
    public bool? Enabled { get; set; }
    public Dictionary<FieldInfo, ValueNode> Fields { get; } = [];
}

/// <summary>What <c>#Name</c> sees: the objects that one file, or one use of it, wrote.</summary>
sealed class NameScope
{
    readonly Dictionary<string, ObjectNode?> names = [];

    public void Add(string name, ObjectNode node) => names[name] = names.ContainsKey(name) && !ReferenceEquals(names[name], node) ? null : node;

    public bool TryFind(string name, out ObjectNode node, out string problem)
    {
        problem = "";
        if (names.TryGetValue(name, out var found) && found is not null)
        {
            node = found;
            return true;
        }
        problem = names.ContainsKey(name)
            ? $"several objects of this file are called '{name}'; give the one meant a name of its own."
            : $"no object of this file is called '{name}'.{ContentException.Suggest(name, names.Keys)}";
        node = null!;
        return false;
    }
}
