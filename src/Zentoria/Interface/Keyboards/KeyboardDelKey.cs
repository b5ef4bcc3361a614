using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;

namespace Zentoria.Interface.Keyboards;

/// <summary>Deletes the last character, and goes on doing so while it is held.</summary>
public sealed class KeyboardDelKey : KeyboardKey, IControlMapper, IPointerDownHandler, IPointerUpHandler
{
    const float DelayPressBeforeContinuousErase = .8f;
    const float AutoDelDeltaSec = .2f;
    const float DoubleDeleteSafetyDelta = .2f;
    const float GamepadRecencySec = 100;

    [Authored] InputActionReference _deleteInput = new();
    [Authored] bool _isOnScreenKeyboardInput;
    [Authored] bool _allowIfInputFieldIsActive;

    double _pressedStartTime = double.NegativeInfinity;
    double _lastDelTime;
    bool _isPressing;
    bool _isAutoDelMode;
    bool _isMappedAsBackspace;
    VirtualKeyboardInputData _inputData = null!;

    public InputActionReference ActionRef => _deleteInput;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        base.OnCreated();
        _inputData = GetInParents<VirtualKeyboardInputData>()!;
        _deleteInput.Action?.Enable();
    }

    protected override void OnEnabled() => _isMappedAsBackspace = _deleteInput.Action.HasKey(Key.Backspace);

    protected override void OnFrame()
    {
        var (since, delay) = _isAutoDelMode ? (_lastDelTime, AutoDelDeltaSec) : (_pressedStartTime, DelayPressBeforeContinuousErase);
        if (!_isPressing || !IsInteractable() || Now - since < delay) return;
        _isAutoDelMode = true;
        _lastDelTime = Now;
        KeyAction();
    }

    protected override void OnLateFrame()
    {
        if (_deleteInput.Action is not { } action) return;
        if (action.WasReleasedThisFrame) Release();
        else if (action.WasPressedThisFrame && !_isPressing && IsInteractable() && !BelongsToSomethingElse()) Press(action);
    }

    protected override void OnDisabled() => Release();

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        _isPressing = true;
        _pressedStartTime = Now;
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => Release();

    protected override void KeyAction() => _inputData.DeleteLastChar();

    /// <summary>A text field deletes by itself when Backspace is pressed, and the keyboard on top has a delete key of its own.</summary>
    bool BelongsToSomethingElse() =>
        (_isMappedAsBackspace && !_allowIfInputFieldIsActive && InputUtils.IsInputFieldActive() && !InputUtils.IsGamepadRecentlyUsed(GamepadRecencySec))
        || (!_isOnScreenKeyboardInput && OnScreenKeyboardUtils.IsOnScreenKeyboardActive());

    void Press(InputAction action)
    {
        _isPressing = true;
        if (Now - _pressedStartTime <= DoubleDeleteSafetyDelta) return;
        _pressedStartTime = Now;
        TriggerAction();
        // The key has typed its own character meanwhile.
        if (action.HasInputCharKey()) Later.Frames(1, TriggerAction).AddTo(this);
    }

    void Release() => _isPressing = _isAutoDelMode = false;
}
