using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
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
    const double DelayForNewVirtualMouseHidingFireEvent = .25;
    const string ToggleOffTag = "VirtualMouseModeToggleOff";
    const double NoEvent = -1;

    [Authored] InputActionReference _toggleVirtualMousePlayerControl = null!;
    [Authored] InputActionReference _virtualMouseMoveAction = null!;
    [Authored] InputActionReference _playerMoveAction = null!;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] ControlBindingSaveDataHolder _controlSavedData = null!;
    [Authored] BoolReactiveVariable _playerMoveModeDisabledVariable = null!;
    [Authored] BoolEventVariable _showCursorEvent = null!;

    bool _isConflictingSituation;
    bool _areControlConflicting;
    string _lastControlScheme = "";
    CancelableAction? _cancelableAction;
    bool _isAlwaysGamepad;
    double _lastShowFiredEvent = NoEvent;
    PlayerMovementController _playerMovementController = null!;

    public bool IsInVirtualMouseMode => _playerMoveModeDisabledVariable.Value;
    public bool IsPlayerControlModeEnabled => !IsInVirtualMouseMode;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        _playerMovementController = Get<PlayerMovementController>()!;
        _isAlwaysGamepad = Utils.IsSteamDeck || Utils.IsConsole(true);
    }

    protected override void OnStart()
    {
        _toggleVirtualMousePlayerControl.Action!.Enable();
        RefreshControlConflictCheck();
        _isConflictingSituation = IsConflictingSituation();
        EnableVirtualMouseMovement(!_isConflictingSituation);
        EnablePlayerMovement(true);
        _toggleVirtualMousePlayerControl.Action.Performed.Subscribe(_ => OnTogglePressed()).AddTo(this);
        Observable.Merge(_controlSavedData.OnAllActionChanged, _controlSavedData.OnActionSaved.AsUnitObservable())
            .Subscribe(_ => RefreshControlConflictCheck()).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (IsInVirtualMouseMode && IsPlayerMovementPossible()) return;
        if (_playerInput.Value.GetEffectiveControlScheme() is { Length: > 0 } scheme && scheme != _lastControlScheme)
        {
            RefreshControlConflictCheck();
            _lastControlScheme = scheme;
        }
        if (!IsConflictingSituation())
        {
            if (_isConflictingSituation || IsInVirtualMouseMode) EnableBothSystems();
        }
        else if (!_isConflictingSituation)
        {
            EnableVirtualMouseMovement(false);
            EnablePlayerMovement(true);
            _isConflictingSituation = true;
        }
        else if (_lastShowFiredEvent > 0 && Now - _lastShowFiredEvent > DelayForNewVirtualMouseHidingFireEvent)
        {
            // Moving it just before may have shown the pointer again.
            _showCursorEvent.Fire(false);
            _lastShowFiredEvent = NoEvent;
        }
    }

    protected override void OnDisabled() => EnableBothSystems();

    protected override void OnDestroyed() => _toggleVirtualMousePlayerControl.Action?.Disable();

    public void ToggleVirtualMouseMovement(bool enable)
    {
        EnableVirtualMouseMovement(enable);
        EnablePlayerMovement(!enable);
    }

    public void RefreshControlConflictCheck() => _areControlConflicting = IsControlMappingConflicting();

    public void ConsiderAlwaysAsGamepad() => _isAlwaysGamepad = true;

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
        _cancelableAction = CancelableActionStack.Instance.Add(new CancelableAction(SwitchBackToPlayerMode) { Tag = ToggleOffTag });
    }

    void SwitchBackToPlayerMode()
    {
        ToggleVirtualMouseMovement(false);
        _cancelableAction = null;
    }

    void EnableBothSystems()
    {
        EnableVirtualMouseMovement(true);
        EnablePlayerMovement(true);
        _isConflictingSituation = false;
        ForgetSwitchBack();
    }

    void ForgetSwitchBack()
    {
        CancelableActionStack.Instance.Remove(_cancelableAction, alsoTriggerAction: false);
        _cancelableAction = null;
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
        _lastShowFiredEvent = Now;
    }

    void EnablePlayerMovement(bool enable)
    {
        _playerMoveModeDisabledVariable.SetValue(!enable);
        if (enable) _playerMoveAction.Action!.Enable();
        else _playerMoveAction.Action!.Disable();
    }

    bool IsConflictingSituation() => _areControlConflicting && IsCurrentlyUsingGamepad() && IsPlayerMovementPossible();

    bool IsCurrentlyUsingGamepad() => _isAlwaysGamepad || _playerInput.Value.IsGamepadCurrentControl();

    bool IsPlayerMovementPossible() => _playerMovementController.IsMovementAllowed() && !_playerMovementController.IsInUIContext();

    bool IsControlMappingConflicting()
    {
        var pointing = _virtualMouseMoveAction.Action!.Controls.Where(IsCompared).Select(static x => x.Path).ToHashSet();
        return _playerMoveAction.Action!.Controls.Any(x => IsCompared(x) && pointing.Contains(x.Path));
    }

    bool IsCompared(InputControl control) => control.Path != "" && (!_isAlwaysGamepad || control.Device is Gamepad);
}
