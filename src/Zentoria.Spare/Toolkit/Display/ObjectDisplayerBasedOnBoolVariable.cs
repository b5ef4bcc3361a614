using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Display;

public sealed class ObjectDisplayerBasedOnBoolVariable : Component
{
    [Authored] BoolReactiveVariable _variable = null!;
    [Authored] SceneObject _content = null!;
    [Authored] bool _hideIfTrue = false;

    protected override void OnStart() => _variable.Property.Subscribe(x => Show(x != _hideIfTrue)).AddTo(this);

    public void Show(bool show) => _content.Active = show;
}

public sealed class ObjectEnablerRelatedToBoolReactiveData : Component
{
    [Authored] SceneObject _object = null!;
    [Authored] Optional<ReactiveBoolDataContainer> _reactiveData = default;

    protected override void OnCreated()
    {
        var container = _reactiveData.TryGet(out var given) ? given : GetInParents<ReactiveBoolDataContainer>()!;
        container.Property.Subscribe(x => _object.Active = x).AddTo(this);
    }
}

public sealed class ChildrenOrderRandomizer : Component
{
    [Authored] bool _onEnable = true;

    protected override void OnEnabled()
    {
        if (_onEnable) Randomize();
    }

    public void Randomize()
    {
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
        for (var i = 0; i < children.Count; i++) children[i].SiblingIndex = i;
    }
}
