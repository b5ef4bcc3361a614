using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Scenes;

/// <summary>A named place in the tree of a scene; what it does is up to its components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;
    int layer;
    Scene? scene;

    /// <summary>A dormant object: its components wake when it is put beneath a living one, see <see cref="Instantiate"/>.</summary>
    public SceneObject(string name, Func<SceneObject, Transform>? transform = null)
    {
        Name = name;
        Transform = transform?.Invoke(this) ?? new Transform(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            Moved?.Invoke();
        }
    }

    /// <summary>Runs inside each change of the object's place in the world or of its layer.</summary>
    internal Action? Moved { get; set; }

    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    internal bool HasStayListener { get; private set; }
    public Scene? Scene => scene ?? Parent?.Scene;

    /// <summary>Whether it lives in a scene; only then do its components wake.</summary>
    public bool IsAlive => !IsDestroyed && Scene is not null;

    /// <summary>The object's own flag.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed) return;
            var wasActive = ActiveInHierarchy;
            active = value;
            if (ActiveInHierarchy) Lifecycle.Wake(this);
            else if (wasActive) Lifecycle.Sleep(this);
        }
    }

    public bool ActiveInHierarchy
    {
        get
        {
            var at = this;
            while (at is { IsAwake: true, Parent: { } parent }) at = parent;
            return at.IsAwake && at.scene is not null;
        }
    }

    /// <summary>Whether it is active if its parent is.</summary>
    internal bool IsAwake => active && !IsDestroyed;

    /// <summary>Names from the root to this object.</summary>
    public string HierarchyName => Parent is { } parent ? $"{parent.HierarchyName} > {Name}" : Name;

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.Transform.Changed();
        }
    }

    List<SceneObject>? Siblings => Parent?.children ?? scene?.RootList;

    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (ReferenceEquals(Parent, parent)) return;
        var place = Transform.Position;
        var rotation = Transform.Rotation;
        var wasActive = ActiveInHierarchy;
        var oldScene = Scene;
        Siblings?.Remove(this);
        scene = null;
        Parent = parent;
        if (parent is not null) parent.children.Add(this);
        else if (oldScene is not null) MoveToRoot(oldScene);

        if (keepWorldPlace)
        {
            Transform.Position = place;
            Transform.Rotation = rotation;
        }
        Transform.Changed();
        if (ActiveInHierarchy) Lifecycle.Wake(this);
        else if (wasActive) Lifecycle.Sleep(this);
    }

    internal void MoveToRoot(Scene target)
    {
        scene?.RootList.Remove(this);
        scene = target;
        target.RootList.Add(this);
    }

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    public T AddComponent<T>(T component) where T : Component
    {
        component.Attach(this);
        components.Add(component);
        HasStayListener |= component is ITriggerStayListener;
        if (ActiveInHierarchy) Lifecycle.Wake(component);
        return component;
    }

    internal void Remove(Component component) => components.Remove(component);

    public SceneObject AddChild(string name)
    {
        var child = new SceneObject(name);
        child.SetParent(this);
        return child;
    }

    /// <summary>Copies a template beneath a parent, or into the active scene; its components wake inside this call.</summary>
    public static SceneObject Instantiate(Template template, SceneObject? parent = null)
    {
        var copy = template.Build();
        if (parent is null) App.Current.Scenes.Active.Add(copy);
        else copy.SetParent(parent);
        return copy;
    }

    /// <summary>The object outlives changes of scene.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        App.Current.Scenes.Persistent.Add(this);
    }

    public T? Get<T>() where T : class
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T { } found) return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => components.OfType<T>();

    /// <summary>The own object first, then the nearest parent.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The own object first, then its children in the order of the tree.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class =>
        includeInactive || ActiveInHierarchy ? Find<T>(includeInactive) : null;

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        if (includeInactive || ActiveInHierarchy) Collect(found, includeInactive);
        return found;
    }

    T? Find<T>(bool includeInactive) where T : class
    {
        if (Get<T>() is { } own) return own;
        for (var i = 0; i < children.Count; i++)
            if ((includeInactive || children[i].IsAwake) && children[i].Find<T>(includeInactive) is { } found) return found;
        return null;
    }

    void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T { } component) found.Add(component);
        for (var i = 0; i < children.Count; i++)
            if (includeInactive || children[i].IsAwake) children[i].Collect(found, includeInactive);
    }

    /// <summary>Disappears at the end of the frame.</summary>
    public void Destroy() => App.Current.Destructions.Add(this);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        // Also below what sleeps already: its parts may not know that yet.
        Lifecycle.Sleep(this);
        Lifecycle.End(this);
        Siblings?.Remove(this);
        Parent?.Transform.Changed();
        Parent = null;
        scene = null;
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    public override string ToString() => Name;
}
