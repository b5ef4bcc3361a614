using Zentoria.Engine.Input;
using Zentoria.Input;

namespace Zentoria.Interface.Keyboards;

public sealed class KeyboardSpaceKey : KeyboardKey
{
    VirtualKeyboardInputData _inputData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _inputData = GetInParents<VirtualKeyboardInputData>()!;
    }

    protected override void OnLateFrame()
    {
        if (!_inputData.AllowPhysicalKeyboardSupport || !IsInteractable() || InputUtils.IsInputFieldActive()) return;
        if (InputSystem.Instance.Keyboard?[Key.Space].WasPressedThisFrame == true) TriggerAction();
    }

    protected override void KeyAction() => _inputData.AppendSpace();
}
