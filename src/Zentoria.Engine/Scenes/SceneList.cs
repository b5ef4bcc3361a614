using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

/// <summary>The loaded scenes and those on their way.</summary>
public sealed class SceneList
{
    readonly App app;
    readonly List<Scene> loaded = [];
    readonly List<SceneOperation> operations = [];

    internal SceneList(App app)
    {
        this.app = app;
        Active = new Scene("");
        loaded.Add(Active);
    }

    /// <summary>Where objects without a parent go.</summary>
    public Scene Active { get; private set; }

    /// <summary>Holds what outlives changes of scene.</summary>
    public Scene Persistent { get; } = new("persistent");

    public IReadOnlyList<Scene> Loaded => loaded;

    public bool IsLoaded(string path) => Find(path) is not null;

    /// <summary>Whether there is such a scene to load.</summary>
    public bool Exists(string path) => Source.Has(path);

    public Scene? Find(string path) => loaded.Find(x => x.Path == path);

    /// <summary>Starts to load a scene; single mode then replaces all others.</summary>
    public SceneOperation Load(string path, SceneLoadMode mode = SceneLoadMode.Single)
    {
        var source = Source;
        if (!source.Has(path))
            throw new ArgumentException($"There is no scene '{path}'. Scenes are the files below content/scenes and the maps below content/maps.");
        var operation = new SceneOperation(path, mode) { Preparation = Task.Run(() => source.Prepare(path), app.StopToken) };
        operations.Add(operation);
        return operation;
    }

    /// <summary>Gives up a load that is still held; nothing of its scene wakes.</summary>
    public void Cancel(SceneOperation load) => operations.Remove(load);

    /// <summary>Loads and activates an additive scene inside this call.</summary>
    public Scene LoadNow(string path, SceneLoadMode mode = SceneLoadMode.Additive)
    {
        Source.Prepare(path);
        return Activate(path, mode);
    }

    /// <summary>Nothing when no such scene is loaded.</summary>
    public SceneOperation? Unload(string path)
    {
        if (Find(path) is not { } scene) return null;
        var operation = new SceneOperation(path, SceneLoadMode.Additive) { Progress = 1, IsActivated = true };
        operations.Add(operation);
        Later.EndOfFrame(() => Remove(scene));
        return operation;
    }

    /// <summary>First active one of this type in all scenes.</summary>
    public T? FindComponent<T>() where T : class
    {
        foreach (var scene in AllScenes)
            for (var i = 0; i < scene.Roots.Count; i++)
                if (scene.Roots[i].GetInChildren<T>() is { } found) return found;
        return null;
    }

    public List<T> FindComponents<T>(bool includeInactive = false) where T : class =>
        AllScenes.SelectMany(static x => x.Roots).SelectMany(x => x.GetAllInChildren<T>(includeInactive)).ToList();

    public SceneObject? FindByTag(string tag)
    {
        foreach (var scene in AllScenes)
            if (FindByTag(scene.Roots, tag) is { } found) return found;
        return null;
    }

    IEnumerable<Scene> AllScenes => loaded.Append(Persistent);

    ISceneSource Source => app.Services.Get<ISceneSource>();

    /// <summary>A scene counts as loaded once all its components have started.</summary>
    internal void AfterStarts()
    {
        for (var i = operations.Count - 1; i >= 0; i--)
        {
            if (!operations[i].IsActivated) continue;
            operations[i].Progress = 1;
            operations[i].IsDone = true;
            operations.RemoveAt(i);
        }
    }

    internal void Advance()
    {
        for (var i = 0; i < operations.Count; i++)
        {
            var operation = operations[i];
            if (operation.IsActivated || operation.Preparation is { IsCompleted: false }) continue;
            operation.Progress = SceneOperation.Held;
            if (!operation.AllowActivation) continue;
            if (operation.Preparation?.Exception is { } error) Log.Error($"Scene '{operation.Path}' could not be read: {error.InnerException?.Message}");
            operation.IsActivated = true;
            Guard.Run((List: this, Operation: operation), static x => x.List.Activate(x.Operation.Path, x.Operation.Mode));
        }
    }

    internal void DestroyAll()
    {
        foreach (var scene in AllScenes.Reverse().ToList()) scene.DestroyAll();
        loaded.Clear();
    }

    Scene Activate(string path, SceneLoadMode mode)
    {
        var roots = Source.Build(path);
        var scene = new Scene(path);
        if (mode == SceneLoadMode.Single)
        {
            var old = loaded.ToList();
            loaded.Clear();
            foreach (var one in old) one.DestroyAll();
            Active = scene;
        }
        loaded.Add(scene);
        scene.AddAll(roots);
        return scene;
    }

    void Remove(Scene scene)
    {
        loaded.Remove(scene);
        scene.DestroyAll();
        if (!ReferenceEquals(Active, scene)) return;
        Active = loaded.Count > 0 ? loaded[0] : new Scene("");
        if (loaded.Count == 0) loaded.Add(Active);
    }

    static SceneObject? FindByTag(IReadOnlyList<SceneObject> among, string tag)
    {
        for (var i = 0; i < among.Count; i++)
            if (among[i].IsAwake && (among[i].Tag == tag ? among[i] : FindByTag(among[i].Children, tag)) is { } found) return found;
        return null;
    }
}
