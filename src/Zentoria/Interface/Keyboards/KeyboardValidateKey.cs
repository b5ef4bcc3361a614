using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Keyboards;

/// <summary>Submits the text, pressed on the screen or by its input action.</summary>
public sealed class KeyboardValidateKey : KeyboardKey, IControlMapper
{
    [Authored] InputActionReference _validateInput = new();
    [Authored] bool _isOnScreenKeyboardInput;
    [Authored] bool _allowIfInputFieldIsActive;

    VirtualKeyboardInputData inputData = null!;
    double shownSince;

    public InputActionReference ActionRef => _validateInput;

    protected override void OnCreated()
    {
        base.OnCreated();
        inputData = GetInParents<VirtualKeyboardInputData>()!;
        _validateInput.Action?.Enable();
    }

    protected override void OnEnabled() => shownSince = PressGuard.Now;

    protected override void OnLateFrame()
    {
        if (_validateInput.Action?.WasPressedThisFrame != true || PressGuard.IsTooSoon(shownSince)) return;
        // What is pressed on a screen above belongs there.
        if (!Button.IsClickableAndInteractable()) return;
        if (InputUtils.IsInputFieldActive() && !_allowIfInputFieldIsActive) return;
        if (OnScreenKeyboardUtils.IsOnScreenKeyboardActive() && !_isOnScreenKeyboardInput) return;
        if (!IsEnterForChosen()) TriggerAction();
    }

    protected override void KeyAction() => inputData.ValidateInput();

    /// <summary>Such as for a word of the question that one looks up, rather than for the field.</summary>
    static bool IsEnterForChosen() => InputSystem.Instance.Keyboard?[Key.Enter].WasPressedThisFrame == true
        && UINavigator.Instance is ({ IsConfirming: true } or { ElementInUse: not null }) and { ElementInUse: not InputFieldUINavigationTarget };
}
