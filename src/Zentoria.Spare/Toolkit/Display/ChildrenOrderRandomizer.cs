/*
 * Shuffles the order of its child objects, on each enabling or on request.
 */
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Display;

public sealed class ChildrenOrderRandomizer : Component
{
    [Authored] bool _onEnable = true;

    protected override void OnEnabled()
    {
        if (_onEnable) Randomize();
    }

    public void Randomize()
    {
        // Works on a copy of the list, since setting SiblingIndex reorders the children
        // themselves.
        var children = Object.Children.ToList();
        children.Shuffle();
        Apply(children);
    }

    public void RandomizeExcept(SceneObject obj)
    {
        var children = Object.Children.ToList();
        children.Shuffle(obj);
        Apply(children);
    }

    static void Apply(List<SceneObject> children)
    {
        // Going upwards fills the places from the front, so those already set stay put.
        for (var i = 0; i < children.Count; i++) children[i].SiblingIndex = i;
    }
}
