using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.SceneLoading;

/// <summary>A scene that one can go to.</summary>
public interface IScene
{
    string ScenePath { get; }
}

/// <summary>A scene on the way to another one, for example a cut scene.</summary>
public interface ITransitionScene : IScene
{
    IScene NextScene { get; }

    bool SkipAndGoDirectlyToNextScene { get; }
}

/// <summary>A scene by its path, as content writes it.</summary>
public sealed record SceneReference(string Path)
{
    public static SceneReference Parse(string path) => new(path);
}

/// <summary>One scene of the game under the tag that saves know it by.</summary>
public class SceneReferenceHolder : StaticDataHolder<SceneReference>, IScene
{
    [Authored] string _tag = "";
    [Authored] AssetReferenceAudio? _music = null;
    [Authored] GameSound? _ride = null;

    public string Tag => _tag;

    /// <summary>What the place sounds like when nothing special happens.</summary>
    public AssetReferenceAudio? Music => _music;

    /// <summary>For a place that travels: heard when the player gets on, and when he gets off.</summary>
    public GameSound? Ride => _ride;

    public string Path => Value.Path;
    public virtual string ScenePath => Path;
}

/// <summary>Every scene of the game.</summary>
public sealed class GameSceneList : StaticDataHolder<SceneReferenceHolder[]>
{
    public bool Exists(string tag) => GetScene(tag) is not null;

    public SceneReferenceHolder? GetScene(string tag) => Array.Find(Value, x => x.Tag == tag);

    public string? GetPath(string tag) => GetScene(tag)?.Path;

    public string? GetTag(string path) => FindByPath(path)?.Tag;

    public SceneReferenceHolder? FindByPath(string path) => Array.Find(Value, x => x.Path == path);
}
