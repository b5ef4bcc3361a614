namespace Zentoria.Engine.Scenes;

public enum SceneLoadMode { Single, Additive }

/// <summary>A scene on its way in or out. A held load stops at 0.9 until it may activate.</summary>
public sealed class SceneOperation
{
    internal const float Held = 0.9f;

    internal SceneOperation(string path, SceneLoadMode mode) => (Path, Mode) = (path, mode);

    public string Path { get; }

    /// <summary>May change as long as the load is held.</summary>
    public SceneLoadMode Mode { get; set; }
    public float Progress { get; internal set; }
    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; internal set; }

    internal Task? Preparation { get; set; }
    internal bool IsActivated { get; set; }
}
