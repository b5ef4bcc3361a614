using System.Collections;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Physics;
using Zentoria.Input;
using Zentoria.Input.Contexts;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Sequences;
using Zentoria.World.Directions;
using Zentoria.World.Following;
using Zentoria.World.Interaction;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Game.Player;

/// <summary>Lets the player walk by keys and stick; a pressed direction wins over a walk begun by a click.</summary>
[Requires(typeof(Interactor)), Requires(typeof(DirectionDataContainer))]
public sealed class PlayerMovementController : Component, IControlMapper
{
    const double preventMovementAfterInteractionDurationSec = 1;

    [Authored] WalkManager _walkManager = null!;
    [Authored] Vector2ReactiveVariable? _direction = null;
    [Authored] UIScreenStack _stack = null!;
    [Authored] InputType? _defaultInput = null;
    [Authored] ReactiveInputTypeVariable? _currentInput = null;
    [Authored] InputActionReference _moveAction = null!;

    DirectionDataContainer directionData = null!;
    /// <summary>What the player steers: their own feet, or the vehicle they ride.</summary>
    WalkManager steered = null!;
    ClickToMoveController? clickController;
    Vector2 walkDirection;
    Vector2 lastPosition;
    bool isEnabled = true;

    public InputActionReference ActionRef => _moveAction;

    bool IsClickWalking => clickController is { IsMoving: true };

    protected override void OnCreated()
    {
        _moveAction.Action?.Enable();
        directionData = Get<DirectionDataContainer>()!;
        Steer(Object, _walkManager);
        if (Get<PotentialPassenger>() is { } passenger)
        {
            passenger.OnBoardEvent.Subscribe(vehicle => Steer(vehicle.Object, vehicle.Get<WalkManager>()!)).AddTo(this);
            passenger.OnUnBoardEvent.Subscribe(_ => Steer(Object, _walkManager)).AddTo(this);
        }
        Get<Interactor>()!.OnInteractionStarted.Subscribe(_ => StandStill()).AddTo(this);
        ActionSequenceEvents.Instance.OnActionSequenceStarted.Where(static x => x.PreventPlayerMovement).Subscribe(_ => Stop()).AddTo(this);
    }

    protected override void OnStart() =>
        Get<TargetFollowWalkerAI>()?.IsFollowingProperty.Subscribe(isFollowing => Enabled = !isFollowing).AddTo(this);

    protected override void OnFrame()
    {
        walkDirection = Vector2.Zero;
        if (!IsElligibleForInput() || IsInUIContext())
        {
            clickController?.Enable(false);
            return;
        }
        clickController?.Enable(isEnabled);
        var pushed = _moveAction.Action?.Value ?? Vector2.Zero;
        walkDirection = !pushed.IsZero() ? Vector2.Normalize(pushed) : _direction?.Value ?? Vector2.Zero;
        if (!walkDirection.IsZero() && IsClickWalking) clickController!.Cancel();
    }

    protected override void OnPhysicsStep()
    {
        lastPosition = steered.GetPosition();
        if (!IsElligibleForInput() || walkDirection.IsZero() && IsClickWalking) return;
        steered.StepTo(walkDirection, App.Current.Time.FixedDeltaTime, WalkOptions.Instance.WalkSpeedMultiplier, usingRB: true);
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
        steered.Stop();
    }

    /// <summary>Whether the player can be steered now. They cannot while the keys write a text.</summary>
    public bool IsElligibleForInput() => IsMovementAllowed() && !InputUtils.IsInputFieldActive() && !directionData.IsSpinning.Value && !steered.IsSliding;

    public bool IsMovementAllowed() =>
        isEnabled && _currentInput?.Value == _defaultInput && SceneLoader.Instance is not { IsLeaving: true }
            && !ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput;

    public bool IsInUIContext() => !_stack.IsEmpty || TutorialStatusData.Instance.IsTutorialRunning.Value && !IsAskedToWalk();

    static bool IsAskedToWalk() => TutorialManager.Instance is { } manager && (manager.Awaits(TutorialDeeds.Walk) || manager.Awaits(TutorialDeeds.Talk));

    public IEnumerator DisableForSeveralSeconds(double duration)
    {
        Enable(false);
        yield return Wait.Seconds(duration);
        Enable(true);
    }

    void Steer(SceneObject moved, WalkManager walker)
    {
        clickController?.Enable(false);
        (steered, clickController, lastPosition) = (walker, moved.Get<ClickToMoveController>(), walker.GetPosition());
    }

    void StandStill()
    {
        Stop();
        if (directionData.IsSpinning.Value)
        {
            directionData.SetIsSpinning(false);
            if (Get<Collider>() is { } collider) collider.IsTrigger = false;
        }
        steered.Transform.Position = new Vector3(lastPosition, 0);
        StartRoutine(DisableForSeveralSeconds(preventMovementAfterInteractionDurationSec));
    }
}
