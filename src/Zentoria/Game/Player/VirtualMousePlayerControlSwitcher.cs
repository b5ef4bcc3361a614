using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Bindings;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Player;

/// <summary>
/// Decides what a stick moves that is bound to both the player and the virtual mouse: the player, until a button gives it to the
/// mouse; back gives it back.
/// </summary>
[Requires(typeof(PlayerMovementController))]
public sealed class VirtualMousePlayerControlSwitcher : Component
{
    const double delayForNewVirtualMouseHidingFireEvent = .25;
    const string toggleOffTag = "VirtualMouseModeToggleOff";
    const double noEvent = -1;

    [Authored] InputActionReference _toggleVirtualMousePlayerControl = null!;
    [Authored] InputActionReference _virtualMouseMoveAction = null!;
    [Authored] InputActionReference _playerMoveAction = null!;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] ControlBindingSaveDataHolder _controlSavedData = null!;
    [Authored] BoolReactiveVariable _playerMoveModeDisabledVariable = null!;
    [Authored] BoolEventVariable _showCursorEvent = null!;

    bool isConflictingSituation;
    bool areControlConflicting;
    string lastControlScheme = "";
    CancelableAction? cancelableAction;
    bool isAlwaysGamepad;
    double lastShowFiredEvent = noEvent;
    PlayerMovementController playerMovementController = null!;

    public bool IsInVirtualMouseMode => _playerMoveModeDisabledVariable.Value;
    public bool IsPlayerControlModeEnabled => !IsInVirtualMouseMode;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        playerMovementController = Get<PlayerMovementController>()!;
        isAlwaysGamepad = Utils.IsSteamDeck || Utils.IsConsole(true);
    }

    protected override void OnStart()
    {
        _toggleVirtualMousePlayerControl.Action!.Enable();
        RefreshControlConflictCheck();
        isConflictingSituation = IsConflictingSituation();
        EnableVirtualMouseMovement(!isConflictingSituation);
        EnablePlayerMovement(true);
        _toggleVirtualMousePlayerControl.Action.Performed.Subscribe(_ => OnTogglePressed()).AddTo(this);
        Observable.Merge(_controlSavedData.OnAllActionChanged, _controlSavedData.OnActionSaved.AsUnitObservable())
            .Subscribe(_ => RefreshControlConflictCheck()).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (IsInVirtualMouseMode && IsPlayerMovementPossible()) return;
        if (_playerInput.Value.GetEffectiveControlScheme() is { Length: > 0 } scheme && scheme != lastControlScheme)
        {
            RefreshControlConflictCheck();
            lastControlScheme = scheme;
        }
        if (!IsConflictingSituation())
        {
            if (isConflictingSituation || IsInVirtualMouseMode) EnableBothSystems();
        }
        else if (!isConflictingSituation)
        {
            EnableVirtualMouseMovement(false);
            EnablePlayerMovement(true);
            isConflictingSituation = true;
        }
        else if (lastShowFiredEvent > 0 && Now - lastShowFiredEvent > delayForNewVirtualMouseHidingFireEvent)
        {
            // Moving it just before may have shown the pointer again.
            _showCursorEvent.Fire(false);
            lastShowFiredEvent = noEvent;
        }
    }

    protected override void OnDisabled() => EnableBothSystems();

    protected override void OnDestroyed() => _toggleVirtualMousePlayerControl.Action?.Disable();

    public void ToggleVirtualMouseMovement(bool enable)
    {
        EnableVirtualMouseMovement(enable);
        EnablePlayerMovement(!enable);
    }

    public void RefreshControlConflictCheck() => areControlConflicting = IsControlMappingConflicting();

    public void ConsiderAlwaysAsGamepad() => isAlwaysGamepad = true;

    void OnTogglePressed()
    {
        if (!IsConflictingSituation())
        {
            EnableBothSystems();
            return;
        }
        if (IsInVirtualMouseMode) return;
        ToggleVirtualMouseMovement(true);
        _showCursorEvent.Fire(true);
        ForgetSwitchBack();
        cancelableAction = CancelableActionStack.Instance.Add(new CancelableAction(SwitchBackToPlayerMode) { Tag = toggleOffTag });
    }

    void SwitchBackToPlayerMode()
    {
        ToggleVirtualMouseMovement(false);
        cancelableAction = null;
    }

    void EnableBothSystems()
    {
        EnableVirtualMouseMovement(true);
        EnablePlayerMovement(true);
        isConflictingSituation = false;
        ForgetSwitchBack();
    }

    void ForgetSwitchBack()
    {
        CancelableActionStack.Instance.Remove(cancelableAction, alsoTriggerAction: false);
        cancelableAction = null;
    }

    void EnableVirtualMouseMovement(bool enable)
    {
        if (enable)
        {
            _virtualMouseMoveAction.Action!.Enable();
            return;
        }
        _virtualMouseMoveAction.Action!.Disable();
        _showCursorEvent.Fire(false);
        lastShowFiredEvent = Now;
    }

    void EnablePlayerMovement(bool enable)
    {
        _playerMoveModeDisabledVariable.SetValue(!enable);
        if (enable) _playerMoveAction.Action!.Enable();
        else _playerMoveAction.Action!.Disable();
    }

    bool IsConflictingSituation() => areControlConflicting && IsCurrentlyUsingGamepad() && IsPlayerMovementPossible();

    bool IsCurrentlyUsingGamepad() => isAlwaysGamepad || _playerInput.Value.IsGamepadCurrentControl();

    bool IsPlayerMovementPossible() => playerMovementController.IsMovementAllowed() && !playerMovementController.IsInUIContext();

    bool IsControlMappingConflicting()
    {
        var pointing = _virtualMouseMoveAction.Action!.Controls.Where(IsCompared).Select(static x => x.Path).ToHashSet();
        return _playerMoveAction.Action!.Controls.Any(x => IsCompared(x) && pointing.Contains(x.Path));
    }

    bool IsCompared(InputControl control) => control.Path != "" && (!isAlwaysGamepad || control.Device is Gamepad);
}
