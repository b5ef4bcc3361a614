using Zentoria.Interface.Buttons;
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
