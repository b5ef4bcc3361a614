using Zentoria.World.Walking;

namespace Zentoria.World.TapToWalk;

/// <summary>One thing for those who tap to walk, another for those who do not.</summary>
public sealed class ClickToMoveObjectSwitcher : Component
{
    [Authored] SceneObject _clickToMoveObject = null!;
    [Authored] SceneObject _other = null!;

    protected override void OnCreated() => WalkOptions.Instance.ClickToMoveEnabled.Property.Subscribe(isOn =>
    {
        _clickToMoveObject.Active = isOn;
        _other.Active = !isOn;
    }).AddTo(this);
}
