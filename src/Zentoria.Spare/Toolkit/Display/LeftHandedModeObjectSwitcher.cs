/*
 * Swaps two objects with the left-handed option, for as long as the component lives, so that one
 * is active and the other not.
 */
using Zentoria.Toolkit.Options;

namespace Zentoria.Toolkit.Display;

public sealed class LeftHandedModeObjectSwitcher : Component
{
    [Authored] SceneObject _rightHanded = null!;
    [Authored] SceneObject _leftHanded = null!;

    protected override void OnStart() => AccessibilityOptions.Instance.LeftHandedMode.Property.Subscribe(x =>
    {
        _rightHanded.Active = !x;
        _leftHanded.Active = x;
    }).AddTo(this);
}
