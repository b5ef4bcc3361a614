/*
 * Shows or hides its content as a shared flag changes.
 */
namespace Zentoria.Toolkit.Display;

public sealed class ObjectDisplayerBasedOnBoolVariable : Component
{
    [Authored] BoolReactiveVariable _variable = null!;
    [Authored] SceneObject _content = null!;
    [Authored] bool _hideIfTrue = false;

    /// <summary>
    /// With _hideIfTrue set the flag is inverted: true hides and false shows.
    /// </summary>
    protected override void OnStart() => _variable.Property.Subscribe(x => Show(x != _hideIfTrue)).AddTo(this);

    public void Show(bool show) => _content.Active = show;
}
