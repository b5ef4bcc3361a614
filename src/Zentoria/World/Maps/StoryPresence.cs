using Zentoria.Engine.Content.Maps;
using Zentoria.Story.Talks;

namespace Zentoria.World.Maps;

/// <summary>Lets what stands in a map come and go with the story, for as long as its owner is there.</summary>
public sealed class StoryPresence
{
    readonly Component owner;
    readonly List<(SceneObject Object, Func<bool> IsThere)> all = [];

    /// <summary>Told of what is there no more, while it still is.</summary>
    public Action<SceneObject>? Leaving { get; init; }

    public StoryPresence(Component owner)
    {
        this.owner = owner;
        StoryConditions.Instance.Changed.Subscribe(_ => Refresh()).AddTo(owner);
    }

    public void Add(SceneObject it, Vector2 at, MapLimits limits) => Add(it, at, () => StoryConditions.Instance.IsNow(limits));

    public void Add(SceneObject it, Vector2 at, Func<bool> isThere)
    {
        it.Transform.Position = new Vector3(at, 0);
        it.Active = isThere();
        it.SetParent(owner.Object);
        all.Add((it, isThere));
    }

    public void Refresh()
    {
        foreach (var (it, isThere) in all)
        {
            var stays = isThere();
            if (it.Active && !stays) Leaving?.Invoke(it);
            it.Active = stays;
        }
    }
}
