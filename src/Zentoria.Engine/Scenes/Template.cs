using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

/// <summary>A tree of objects to copy from.</summary>
public abstract class Template : DataAsset
{
    /// <summary>A dormant copy: references inside the tree point into the copy, assets are shared.</summary>
    public abstract SceneObject Build();

    /// <summary>The asset that a component of the root refers to, without building a copy.</summary>
    public abstract TAsset? FindAsset<TComponent, TAsset>() where TComponent : Component where TAsset : DataAsset;
}
