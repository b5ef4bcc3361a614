namespace Zentoria.Engine.Scenes;

/// <summary>Where scenes come from.</summary>
public interface ISceneSource
{
    bool Has(string path);

    /// <summary>Reads what the scene needs; runs on a worker.</summary>
    void Prepare(string path);

    /// <summary>Makes the scene's dormant object trees; runs in a frame.</summary>
    IReadOnlyList<SceneObject> Build(string path);
}
