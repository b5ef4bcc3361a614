using Zentoria.Engine.Canvas.Controls;
using Zentoria.Input;
using Zentoria.Interface.Keyboards;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Widgets;

/// <summary>
/// Lets the back action leave the field that is typed into; only the next one closes its screen, and with it what was written.
/// On a gamepad it takes back the letter before the caret, as long as there is one, unless the field has its letters from a keyboard that opens for it.
/// </summary>
[Requires(typeof(InputField))]
public sealed class InputFieldBackHandler : Component
{
    const float gamepadRecencySec = 100;

    CancelableAction? back;

    protected override void OnFrame()
    {
        // Back closes the game's own keyboard, which types in the field's place.
        var isNext = Get<InputField>()!.IsFocused && !OnScreenKeyboardUtils.IsOnScreenKeyboardActive();
        if (isNext == back is not null) return;
        if (isNext) back = CancelableActionStack.Instance.Add(new CancelableAction(Leave));
        else Release();
    }

    protected override void OnDisabled() => Release();

    void Leave()
    {
        back = null;
        var field = Get<InputField>()!;
        var hasKeysBeside = Get<OnScreenVirtualKeyboardOpenerFromInputField>() is null;
        if (hasKeysBeside && field.CaretPosition > 0 && InputUtils.IsGamepadInHands(gamepadRecencySec)) field.DeleteBack();
        else field.Deactivate();
    }

    void Release()
    {
        CancelableActionStack.Instance.Remove(back, alsoTriggerAction: false);
        back = null;
    }
}
