using System.Reflection;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Content;

/// <summary>Builds dormant copies of planned objects: first all objects and components, then their fields.</summary>
sealed class TemplatePlan
{
    readonly List<ObjectNode> roots;
    readonly List<ObjectNode> all = [];

    public TemplatePlan(List<ObjectNode> roots)
    {
        this.roots = roots;
        foreach (var root in roots) Collect(root);
    }

    public IReadOnlyList<ObjectNode> Nodes => all;

    void Collect(ObjectNode node)
    {
        node.Index = all.Count;
        all.Add(node);
        foreach (var child in node.Children) Collect(child);
    }

    public List<SceneObject> Build(Action<ContentException> report)
    {
        var objects = new SceneObject[all.Count];
        var components = new List<(Component, ComponentNode)>();
        var copies = roots.ConvertAll(x => Create(x, null, objects, components));
        var built = new BuiltObjects(objects);
        foreach (var (component, node) in components)
            foreach (var (field, value) in node.Fields) Set(component, field, value, built, report);
        return copies;
    }

    static SceneObject Create(ObjectNode node, SceneObject? parent, SceneObject[] objects, List<(Component, ComponentNode)> components)
    {
        // Without a rect of its own, an object on a canvas covers its parent.
        var transform = node.MakeTransform ?? (parent?.Transform is RectTransform ? RectTransform.Covering : null);
        var made = new SceneObject(node.Name, transform) { Tag = node.Tag ?? "", Layer = node.Layer ?? parent?.Layer ?? 0, Active = node.Active ?? true };
        objects[node.Index] = made;
        if (parent is not null) made.SetParent(parent);
        foreach (var place in node.Placement) place(made.Transform);
        foreach (var one in node.Components)
        {
            var component = made.AddComponent((Component)Activator.CreateInstance(one.Type, nonPublic: true)!);
            component.Enabled = one.Enabled ?? true;
            components.Add((component, one));
        }
        foreach (var child in node.Children) Create(child, made, objects, components);
        return made;
    }

    static void Set(Component component, FieldInfo field, ValueNode value, BuiltObjects built, Action<ContentException> report)
    {
        try
        {
            field.SetValue(component, value.Make(built));
        }
        catch (ContentException e)
        {
            report(e);
        }
    }
}

/// <summary>A template written in a file.</summary>
sealed class FileTemplate(ContentLibrary library, TemplatePlan plan) : Template
{
    public TemplatePlan Plan => plan;

    public override SceneObject Build() => plan.Build(library.Report)[0];

    public override TAsset? FindAsset<TComponent, TAsset>() where TAsset : class =>
        plan.Nodes[0].Components.Find(static x => x.Type == typeof(TComponent))?.Fields.Values
            .OfType<ConstantNode>().Select(static x => x.Make(null)).OfType<TAsset>().FirstOrDefault();
}
