using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Keyboards;

/// <summary>Deletes the character before the caret, and goes on doing so while it is held.</summary>
public sealed class KeyboardDelKey : KeyboardKey, IControlMapper, IPointerDownHandler, IPointerUpHandler
{
    const float delayPressBeforeContinuousErase = .8f;
    const float autoDelDeltaSec = .2f;
    // Fingers tap six times a second; what comes quicker is one press.
    const float doubleDeleteSafetyDelta = .05f;

    [Authored] InputActionReference _deleteInput = new();
    [Authored] bool _isOnScreenKeyboardInput;
    [Authored] bool _allowIfInputFieldIsActive;

    double pressedStartTime = double.NegativeInfinity;
    double lastDelTime;
    bool isPressing;
    bool isAutoDelMode;
    VirtualKeyboardInputData inputData = null!;

    public InputActionReference ActionRef => _deleteInput;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        base.OnCreated();
        inputData = GetInParents<VirtualKeyboardInputData>()!;
        _deleteInput.Action?.Enable();
    }

    protected override void OnFrame()
    {
        var (since, delay) = isAutoDelMode ? (lastDelTime, autoDelDeltaSec) : (pressedStartTime, delayPressBeforeContinuousErase);
        if (!isPressing || !IsInteractable() || Now - since < delay) return;
        isAutoDelMode = true;
        lastDelTime = Now;
        KeyAction();
    }

    protected override void OnLateFrame()
    {
        if (_deleteInput.Action is not { } action) return;
        if (action.WasPressedThisFrame && !isPressing && Button.IsClickableAndInteractable() && !BelongsToSomethingElse()) Press(action);
        if (action.WasReleasedThisFrame) Release();
    }

    protected override void OnDisabled() => Release();

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        isPressing = true;
        pressedStartTime = Now;
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => Release();

    protected override void KeyAction() => inputData.DeleteLastChar();

    /// <summary>A text field deletes by itself when Backspace is pressed, and the keyboard on top has a delete key of its own.</summary>
    bool BelongsToSomethingElse() =>
        (!_allowIfInputFieldIsActive && InputUtils.IsInputFieldActive() && InputSystem.Instance.Keyboard?[Key.Backspace].WasPressedThisFrame == true)
        || (!_isOnScreenKeyboardInput && OnScreenKeyboardUtils.IsOnScreenKeyboardActive());

    void Press(InputAction action)
    {
        isPressing = true;
        if (Now - pressedStartTime <= doubleDeleteSafetyDelta) return;
        pressedStartTime = Now;
        if (inputData.AllowPhysicalKeyboardSupport && InputSystem.Instance.Keyboard?[Key.Backspace].WasPressedThisFrame == true) PressByKeyboard();
        else TriggerAction();
        // The key has typed its own character meanwhile.
        if (action.HasInputCharKey()) Later.Frames(1, TriggerAction).AddTo(this);
    }

    void Release() => isPressing = isAutoDelMode = false;
}
