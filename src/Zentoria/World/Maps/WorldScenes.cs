using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Maps;

/// <summary>
/// Makes a scene of every map: the template <c>world/scene</c> with that map in it. A scene file of the same name comes first.
/// </summary>
public sealed class WorldScenes(ContentLibrary content) : ISceneSource
{
    const string template = "world/scene";

    readonly ISceneSource files = content;

    public bool Has(string path) => files.Has(path) || WorldSystem.Instance.Maps.Exists(path);

    public void Prepare(string path)
    {
        if (files.Has(path)) files.Prepare(path);
        if (WorldSystem.Instance.Maps.Exists(path)) WorldSystem.Instance.Prepare(path);
    }

    public IReadOnlyList<SceneObject> Build(string path)
    {
        if (files.Has(path)) return files.Build(path);
        var world = content.Get<Template>(template).Build();
        world.Name = path;
        world.GetInChildren<TileMap>(includeInactive: true)!.Show(path);
        return [world];
    }
}
