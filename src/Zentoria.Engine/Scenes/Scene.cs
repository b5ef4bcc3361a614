namespace Zentoria.Engine.Scenes;

/// <summary>A set of object trees that come and go together.</summary>
public sealed class Scene(string path)
{
    public string Path { get; } = path;

    internal List<SceneObject> RootList { get; } = [];

    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Puts a dormant or parentless tree into this scene; its components wake inside this call.</summary>
    public void Add(SceneObject root)
    {
        if (root.IsDestroyed) return;
        root.MoveToRoot(this);
        if (root.ActiveInHierarchy) Lifecycle.Wake(root);
    }

    /// <summary>Puts all trees in before the first component wakes.</summary>
    internal void AddAll(IReadOnlyList<SceneObject> roots)
    {
        foreach (var root in roots) root.MoveToRoot(this);
        foreach (var root in roots)
            if (root.ActiveInHierarchy) Lifecycle.Wake(root);
    }

    internal void DestroyAll()
    {
        while (RootList.Count > 0) RootList[0].DestroyNow();
    }

    public override string ToString() => Path;
}
