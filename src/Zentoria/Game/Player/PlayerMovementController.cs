using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;
using Zentoria.World.Walking;

namespace Zentoria.Game.Player;

/// <summary>Lets the player walk by keys and stick; a pressed direction wins over a walk begun by a click.</summary>
[Requires(typeof(WalkManager))]
public sealed class PlayerMovementController : Component
{
    [Authored] InputActionReference _moveAction = null!;

    WalkManager walkManager = null!;
    ClickToMoveController? clickController;
    Vector2 walkDirection;
    bool isEnabled = true;

    public InputActionReference ActionRef => _moveAction;

    protected override void OnCreated()
    {
        _moveAction.Action?.Enable();
        walkManager = Get<WalkManager>()!;
        clickController = Get<ClickToMoveController>();
    }

    protected override void OnFrame()
    {
        if (!IsElligibleForInput())
        {
            clickController?.Enable(false);
            return;
        }
        walkDirection = Vector2.Zero;
        clickController?.Enable(isEnabled);
        var pushed = _moveAction.Action?.Value ?? Vector2.Zero;
        walkDirection = pushed.IsZero() ? Vector2.Zero : Vector2.Normalize(pushed);
        if (!walkDirection.IsZero() && clickController is { IsMoving: true }) clickController.Cancel();
    }

    protected override void OnPhysicsStep()
    {
        if (!IsElligibleForInput() || walkDirection.IsZero() && clickController is { IsMoving: true }) return;
        walkManager.StepTo(walkDirection, App.Current.Time.FixedDeltaTime, WalkOptions.Instance.WalkSpeedMultiplier, usingRB: true);
    }

    public void Enable(bool enable)
    {
        isEnabled = enable;
        if (!enable) Stop();
        clickController?.Enable(enable);
    }

    public void Stop()
    {
        walkDirection = Vector2.Zero;
        walkManager.Stop();
    }

    public bool IsElligibleForInput() => isEnabled && !InputUtils.IsInputFieldActive();
}
