/*
 * Makes an object active exactly when a reactive flag is true.
 */
namespace Zentoria.Toolkit.Display;

public sealed class ObjectEnablerRelatedToBoolReactiveData : Component
{
    [Authored] SceneObject _object = null!;
    [Authored] Optional<ReactiveBoolDataContainer> _reactiveData = default;

    protected override void OnCreated()
    {
        // An assigned container wins; otherwise one must exist among the parents.
        var container = _reactiveData.TryGet(out var given) ? given : GetInParents<ReactiveBoolDataContainer>()!;
        container.Property.Subscribe(x => _object.Active = x).AddTo(this);
    }
}
