using Zentoria.Interface.Toggles;

namespace Zentoria.World.Walking;

/// <summary>One of the walking speeds to choose from.</summary>
public sealed class WalkSpeedToggle : ReactiveToggle
{
    [Authored] WalkOptions.Speed _speed = default;

    protected override ReadOnlyValue<bool> EnableProperty => WalkOptions.Instance.WalkSpeed.Property.Map(x => x == (int)_speed);

    protected override void SetEnabled(bool isEnabled)
    {
        if (isEnabled) WalkOptions.Instance.WalkSpeed.Value = (int)_speed;
    }
}
