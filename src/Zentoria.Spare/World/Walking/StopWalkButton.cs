using Zentoria.Interface.Buttons;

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
