using Zentoria.Interface.Buttons;
using Zentoria.Interface.Toggles;
using Zentoria.World.Directions;

namespace Zentoria.World.Walking;

public sealed class StopWalkButton : BasicButton
{
    [Authored] bool _autoStopOnDisable = false;

    WalkManager walkManager = null!;

    protected override void OnCreated() => walkManager = GetInParents<WalkManager>()!;

    protected override void ClickAction() => Stop();

    protected override void OnDisabled()
    {
        if (_autoStopOnDisable) Stop();
    }

    public void Stop() => walkManager.Stop();
}

public sealed class WalkToDirectionButton : BasicButton
{
    [Authored] Direction2D _direction = default;
    [Authored] float _speedModifier = 1;

    protected override void ClickAction() => GetInParents<WalkManager>()!.WalkTo(_direction, _speedModifier);
}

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
