/*
 * Gives a target the authored width and height factor while the toggle is on, and 1 while it is
 * off.
 */
namespace Zentoria.Interface.Toggles;

public sealed class ScaleApplierToggle : BasicToggle
{
    [Authored] float _scale = .5f;
    [Authored] SceneObject _target = null!;

    protected override void OnValueChanged(bool isEnabled)
    {
        var scale = isEnabled ? _scale : 1;
        _target.Transform.LocalScale = new Vector3(scale, scale, 0);
    }
}
