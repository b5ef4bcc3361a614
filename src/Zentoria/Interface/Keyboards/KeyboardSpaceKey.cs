using Zentoria.Engine.Input;
using Zentoria.Input;

namespace Zentoria.Interface.Keyboards;

public sealed class KeyboardSpaceKey : KeyboardKey
{
    VirtualKeyboardInputData inputData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        inputData = GetInParents<VirtualKeyboardInputData>()!;
    }

    protected override void OnLateFrame()
    {
        if (!inputData.AllowPhysicalKeyboardSupport || !IsInteractable() || InputUtils.IsInputFieldActive()) return;
        if (InputSystem.Instance.Keyboard?[Key.Space].WasPressedThisFrame == true) PressByKeyboard();
    }

    protected override void KeyAction() => inputData.AppendSpace();
}
