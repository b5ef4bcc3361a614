using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Contacts;

/// <summary>Places of a path that shine once they have been passed in their order; all of them for good when the path is done.</summary>
[Requires(typeof(TriggerOn2DPathFollowed))]
public sealed class PathLights : TriggerableAction
{
    [Authored] SpriteRenderer[] _places = [];
    [Authored] Sprite[] _lit = [];

    Sprite?[] dark = [];
    TriggerOn2DPathFollowed path = null!;
    int shown;
    bool isDone;

    protected override void OnCreated()
    {
        path = Get<TriggerOn2DPathFollowed>()!;
        dark = Array.ConvertAll(_places, static x => x.Sprite);
    }

    public override void Trigger(SceneObject? source)
    {
        isDone = true;
        Show(_places.Length);
    }

    protected override void OnFrame()
    {
        if (!isDone && path.Passed != shown) Show(path.Passed);
    }

    void Show(int count)
    {
        shown = count;
        for (var i = 0; i < _places.Length; i++) _places[i].Sprite = i < count ? _lit[i] : dark[i];
    }
}
